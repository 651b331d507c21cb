#include "host/motion/MotionProperty.h"

#include "host/scene/Node.h"
#include "host/ui/Canvas.h"
#include "host/ui/Image.h"

#include <functional>

namespace zolt::host {

namespace {

struct PropertyAccess
{
    std::string_view name;
    size_t count;
    Living* (*find)(Node& node);
    MotionValue (*read)(const Living& target);
    void (*write)(Living& target, const MotionValue& value);
};

template<class Target>
Living* Find(Node& node)
{
    if constexpr (std::is_same_v<Target, Node>)
        return &node;
    else
        return node.Get<Target>();
}

template<class Target, class Value, auto Get, auto Set>
constexpr PropertyAccess Access(std::string_view name)
{
    return {name, sizeof(Value) / sizeof(float), &Find<Target>,
            [](const Living& target) -> MotionValue {
                return std::invoke(Get, static_cast<const Target&>(target));
            },
            [](Living& target, const MotionValue& value) {
                std::invoke(Set, static_cast<Target&>(target), value.As<Value>());
            }};
}

float GetAlpha(const Graphic& graphic) { return graphic.GetColor().a; }
void SetAlpha(Graphic& graphic, float alpha)
{
    Color color = graphic.GetColor();
    color.a = alpha;
    graphic.SetColor(color);
}
void SetGroupAlpha(CanvasGroup& group, float alpha) { group.alpha = alpha; }
void SetRotation(Node& node, Quaternion rotation) { node.SetLocalRotation(rotation.Normalized()); }

// In the order of the enumeration.
constexpr PropertyAccess kProperties[] = {
    Access<Node, Vector3, &Node::LocalPosition, &Node::SetLocalPosition>("Position"),
    Access<Node, Vector3, &Node::Position, &Node::SetPosition>("WorldPosition"),
    Access<Node, Vector3, &Node::LocalDegrees, &Node::SetLocalDegrees>("Degrees"),
    Access<Node, Vector3, &Node::LocalScale, &Node::SetLocalScale>("Scale"),
    Access<RectTransform, Vector2, &RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition>(
        "AnchoredPosition"),
    Access<RectTransform, Vector2, &RectTransform::SizeDelta, &RectTransform::SetSizeDelta>("Size"),
    Access<Graphic, Color, &Graphic::GetColor, &Graphic::SetColor>("Color"),
    Access<Graphic, float, &GetAlpha, &SetAlpha>("Alpha"),
    Access<CanvasGroup, float, &CanvasGroup::alpha, &SetGroupAlpha>("GroupAlpha"),
    Access<Image, float, &Image::FillAmount, &Image::SetFillAmount>("Fill"),
    Access<Node, Quaternion, &Node::LocalRotation, &SetRotation>("Rotation"),
};

const PropertyAccess& AccessTo(MotionProperty property) { return kProperties[static_cast<size_t>(property)]; }

} // namespace

MotionValue operator+(const MotionValue& a, const MotionValue& b)
{
    MotionValue sum;
    for (size_t i = 0; i < 4; ++i)
        sum[i] = a[i] + b[i];
    return sum;
}

MotionValue Between(const MotionValue& a, const MotionValue& b, float share)
{
    if (share == 1) return b;
    MotionValue between;
    for (size_t i = 0; i < 4; ++i)
        between[i] = a[i] + (b[i] - a[i]) * share;
    return between;
}

MotionValue Between(MotionProperty property, const MotionValue& a, MotionValue b, float share)
{
    const bool isOpposite = a[0] * b[0] + a[1] * b[1] + a[2] * b[2] + a[3] * b[3] < 0;
    if (property == MotionProperty::Rotation && isOpposite) // negated, a quaternion is the same rotation
        for (size_t i = 0; i < 4; ++i)
            b[i] = -b[i];
    return Between(a, b, share);
}

std::span<const std::string_view> NamesOf(MotionProperty)
{
    static constexpr auto kNames = [] {
        std::array<std::string_view, std::size(kProperties)> names;
        for (size_t i = 0; i < names.size(); ++i)
            names[i] = kProperties[i].name;
        return names;
    }();
    return kNames;
}

size_t CountOf(MotionProperty property) { return AccessTo(property).count; }

Living* FindTarget(MotionProperty property, Node& node) { return AccessTo(property).find(node); }

MotionValue ReadFrom(const Living& target, MotionProperty property)
{
    return AccessTo(property).read(target);
}

void WriteTo(Living& target, MotionProperty property, const MotionValue& value)
{
    AccessTo(property).write(target, value);
}

} // namespace zolt::host
