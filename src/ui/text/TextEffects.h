#pragma once

#include "host/text/Text.h"

// Components that move the characters of a text to other places than the layout.
namespace zolt {

/// Increases the spacing of the text on its node. The offset grows with each character, through all lines.
class ZoltTextEx : public host::MeshModifier
{
public:
    static void Describe(host::ComponentType& type);

    float m_fTextSpacing = 1;

    void ModifyMesh(host::MeshBuilder& mesh) override;
};

/// Shows the lines of the text on its node as columns, from right to left.
class ZoltTextVertical : public host::MeshModifier
{
public:
    static void Describe(host::ComponentType& type);

    float spacing = 1; // the distance between characters, in font sizes

    void ModifyMesh(host::MeshBuilder& mesh) override;
};

/// A text with the option to show columns. The line spacing is used in both directions.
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
