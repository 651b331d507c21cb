#include "host/ui/QuickButtons.h"

#include "base/Singleton.h"
#include "host/controls/Button.h"
#include "host/scene/Template.h"
#include "host/ui/TextGraphic.h"

namespace zolt::host {

namespace {

struct State : Singleton<State>
{
    Ref<Node> column;
    std::vector<Ref<TextGraphic>> labels; // of the column's children
    size_t shownCount = 0;
    std::optional<size_t> clicked;
};

Node& Instance(std::string_view path, Node* parent)
{
    return need(Assets::Load<Template>(path).get(), "template of the quick buttons").Root().Clone(parent);
}

Node& ButtonAt(State& state, size_t index)
{
    if (!state.column) {
        Node& canvas = Instance("UI/Kit/QuickButtons", nullptr);
        canvas.SurviveSceneLoads();
        state.column = canvas.Find("Column");
        state.labels.clear();
    }
    while (state.labels.size() <= index) {
        Node& button = Instance("UI/Kit/Button", state.column.Get());
        need(button.Get<Button>(), "button").onClick.Add([own = state.labels.size()] {
            State::Instance().clicked = own;
        });
        state.labels.push_back(button.GetInChildren<TextGraphic>(true));
    }
    return state.column->Child(index);
}

} // namespace

bool QuickButtons::Show(std::string_view label)
{
    State& state = State::Instance();
    const size_t index = state.shownCount++;
    ButtonAt(state, index).SetActive(true);
    state.labels[index]->SetText(label);
    return state.clicked == index;
}

void QuickButtons::EndFrame()
{
    State& state = State::Instance();
    for (size_t i = state.shownCount; state.column && i < state.column->ChildCount(); ++i)
        state.column->Child(i).SetActive(false);
    state.shownCount = 0;
    state.clicked.reset();
}

} // namespace zolt::host
