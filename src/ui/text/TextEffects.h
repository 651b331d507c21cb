#pragma once

#include "host/text/Text.h"

// Texts whose characters stand elsewhere than the layout put them.
namespace zolt {

/// Widens the spacing of the text on its node. Characters are counted through all lines.
class ZoltTextEx : public host::MeshModifier
{
public:
    static void Describe(host::ComponentType& type);

    float m_fTextSpacing = 1;

    void ModifyMesh(host::MeshBuilder& mesh) override;
};

/// Turns the lines of the text on its node into columns, from right to left.
class ZoltTextVertical : public host::MeshModifier
{
public:
    static void Describe(host::ComponentType& type);

    float spacing = 1; // from one character to the next, in font sizes

    void ModifyMesh(host::MeshBuilder& mesh) override;
};

/// A text that can do the same by itself, with its line spacing in both directions.
class TextPro : public host::Text
{
public:
    static void Describe(host::ComponentType& type);

    bool IsVertical() const { return m_vertical; }
    void SetVertical(bool isVertical);

    void FillMesh(host::MeshBuilder& mesh) override;

private:
    bool m_vertical = false;
};

} // namespace zolt
