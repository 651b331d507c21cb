#include "host/system/Input.h"

#include <algorithm>
#include <set>

namespace zolt::host {

namespace {

std::set<Key> s_held, s_pressed, s_released;
std::vector<Pointer> s_pointers, s_changes;

PointerButton ButtonOf(int id)
{
    if (id == Input::kSecondaryMouse) return PointerButton::Secondary;
    if (id == Input::kMiddleMouse) return PointerButton::Middle;
    return PointerButton::Primary;
}

Pointer* Find(int id)
{
    const auto found = std::find_if(s_pointers.begin(), s_pointers.end(),
                                    [id](const Pointer& pointer) { return pointer.id == id; });
    return found == s_pointers.end() ? nullptr : &*found;
}

Pointer& FindOrAdd(int id)
{
    if (Pointer* found = Find(id)) return *found;
    Pointer pointer;
    pointer.id = id;
    pointer.button = ButtonOf(id);
    return s_pointers.emplace_back(pointer);
}

void Release(Pointer& pointer)
{
    if (!pointer.isHeld) return;
    pointer.isHeld = false;
    pointer.isReleased = true;
    s_changes.push_back(
        {.id = pointer.id, .button = pointer.button, .position = pointer.position, .isReleased = true});
}

} // namespace

bool Input::IsHeld(Key key) { return s_held.contains(key); }

bool Input::IsPressed(Key key) { return s_pressed.contains(key); }

bool Input::IsReleased(Key key) { return s_released.contains(key); }

const std::vector<Pointer>& Input::Pointers() { return s_pointers; }

const std::vector<Pointer>& Input::PointerChanges() { return s_changes; }

const Pointer* Input::FindPointer(int id) { return Find(id); }

void Input::PressKey(Key key)
{
    if (s_held.insert(key).second) s_pressed.insert(key);
}

void Input::ReleaseKey(Key key)
{
    if (s_held.erase(key) > 0) s_released.insert(key);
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
    s_changes.push_back(
        {.id = id, .button = pointer.button, .position = position, .isHeld = true, .isPressed = true});
}

void Input::MovePointer(int id, Vector2 position)
{
    if (id == kMouse) FindOrAdd(id);
    for (Pointer& pointer : s_pointers)
        if (pointer.id == id || (id < 0 && pointer.id < 0)) pointer.position = position;
}

void Input::ReleasePointer(int id, Vector2 position)
{
    Pointer* pointer = Find(id);
    if (!pointer) return;
    pointer->position = position;
    Release(*pointer);
}

void Input::ReleaseAll()
{
    for (const Key key : std::set<Key>(s_held))
        ReleaseKey(key);
    for (Pointer& pointer : s_pointers)
        Release(pointer);
}

void Input::EndFrame()
{
    s_pressed.clear();
    s_released.clear();
    scroll = {};
    typed.clear();
    s_changes.clear();
    for (Pointer& pointer : s_pointers)
        pointer.isPressed = pointer.isReleased = false;
    std::erase_if(s_pointers, [](const Pointer& pointer) { return !pointer.isHeld && pointer.id != kMouse; });
}

} // namespace zolt::host
