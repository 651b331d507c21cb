#include "host/system/Input.h"

#include "base/Singleton.h"

#include <algorithm>
#include <set>

namespace zolt::host {

namespace {

struct Touched : Singleton<Touched>
{
    std::set<Key> held, pressed, released;
    std::vector<Pointer> pointers, changes;
};

PointerButton ButtonOf(int id)
{
    if (id == Input::kSecondaryMouse) return PointerButton::Secondary;
    if (id == Input::kMiddleMouse) return PointerButton::Middle;
    return PointerButton::Primary;
}

Pointer* Find(int id)
{
    Touched& touched = Touched::Instance();
    const auto found = std::find_if(touched.pointers.begin(), touched.pointers.end(),
                                    [id](const Pointer& pointer) { return pointer.id == id; });
    return found == touched.pointers.end() ? nullptr : &*found;
}

Pointer& FindOrAdd(int id)
{
    if (Pointer* found = Find(id)) return *found;
    Pointer pointer;
    pointer.id = id;
    pointer.button = ButtonOf(id);
    return Touched::Instance().pointers.emplace_back(pointer);
}

void Release(Pointer& pointer)
{
    if (!pointer.isHeld) return;
    pointer.isHeld = false;
    pointer.isReleased = true;
    Touched::Instance().changes.push_back(
        {.id = pointer.id, .button = pointer.button, .position = pointer.position, .isReleased = true});
}

} // namespace

bool Input::IsHeld(Key key) { return Touched::Instance().held.contains(key); }

bool Input::IsPressed(Key key) { return Touched::Instance().pressed.contains(key); }

bool Input::IsReleased(Key key) { return Touched::Instance().released.contains(key); }

const std::vector<Pointer>& Input::Pointers() { return Touched::Instance().pointers; }

const std::vector<Pointer>& Input::PointerChanges() { return Touched::Instance().changes; }

const Pointer* Input::FindPointer(int id) { return Find(id); }

void Input::PressKey(Key key)
{
    Touched& touched = Touched::Instance();
    if (touched.held.insert(key).second) touched.pressed.insert(key);
}

void Input::ReleaseKey(Key key)
{
    Touched& touched = Touched::Instance();
    if (touched.held.erase(key) > 0) touched.released.insert(key);
}

bool Input::Take(Key key)
{
    Touched& touched = Touched::Instance();
    if (touched.pressed.erase(key) == 0) return false;
    touched.held.erase(key);
    touched.released.erase(key);
    return true;
}

void Input::Paste(std::string_view text)
{
    for (const char c : text)
        if (c != '\r') typed += static_cast<unsigned char>(c) < ' ' ? ' ' : c;
}

void Input::PressPointer(int id, Vector2 position)
{
    Pointer& pointer = FindOrAdd(id);
    pointer.position = position;
    pointer.isHeld = pointer.isPressed = true;
    Touched::Instance().changes.push_back(
        {.id = id, .button = pointer.button, .position = position, .isHeld = true, .isPressed = true});
}

void Input::MovePointer(int id, Vector2 position)
{
    if (id == kMouse) FindOrAdd(id);
    for (Pointer& pointer : Touched::Instance().pointers)
        if (pointer.id == id || (id < 0 && pointer.id < 0)) pointer.position = position;
}

void Input::ReleasePointer(int id, Vector2 position)
{
    Pointer* pointer = Find(id);
    if (!pointer) return;
    pointer->position = position;
    Release(*pointer);
}

void Input::RemovePointer(int id)
{
    const auto isIt = [id](const Pointer& pointer) { return pointer.id == id; };
    std::erase_if(Touched::Instance().pointers, isIt);
    std::erase_if(Touched::Instance().changes, isIt);
}

void Input::ReleaseAll()
{
    Touched& touched = Touched::Instance();
    for (const Key key : std::set<Key>(touched.held))
        ReleaseKey(key);
    touched.pointers.clear();
    touched.changes.clear();
    composition.clear();
}

void Input::EndFrame()
{
    Touched& touched = Touched::Instance();
    touched.pressed.clear();
    touched.released.clear();
    scroll = {};
    typed.clear();
    touched.changes.clear();
    for (Pointer& pointer : touched.pointers)
        pointer.isPressed = pointer.isReleased = false;
    std::erase_if(touched.pointers,
                  [](const Pointer& pointer) { return !pointer.isHeld && pointer.id != kMouse; });
}

} // namespace zolt::host
