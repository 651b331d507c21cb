#include "actors/materials/EffectConfig.h"

#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"

#include <pugixml.hpp>

namespace zolt {

namespace {

template<class Number>
bool ReadNumber(const pugi::xml_node& element, const char* attribute, Number& value)
{
    const auto number = ParseNumber<Number>(element.attribute(attribute).value());
    if (number) value = *number;
    return number.has_value();
}

/// A vector or a colour, with commas between its numbers.
template<class Floats>
bool ReadList(const pugi::xml_node& element, const char* attribute, Floats& value)
{
    std::array<float, sizeof(Floats) / sizeof(float)> numbers;
    const auto parts = Split(element.attribute(attribute).value(), ',');
    if (parts.size() != numbers.size()) return false;
    for (size_t i = 0; i < numbers.size(); ++i) {
        const auto number = ParseNumber<float>(parts[i]);
        if (!number) return false;
        numbers[i] = *number;
    }
    value = std::bit_cast<Floats>(numbers);
    return true;
}

void Expect(bool isRead, const char* complaint)
{
    if (!isRead) Q7Debug::LogError(complaint);
}

} // namespace

EffectConfig::EffectConfig()
{
    if (const auto file = GameResource::LoadConfigFile(CONFIGNAME)) Read(file->bytes);
}

void EffectConfig::Read(std::string_view xml)
{
    pugi::xml_document document;
    const auto result = document.load_buffer(xml.data(), xml.size());
    if (!result) return Q7Debug::LogErrorFormat("{0}: {1}", CONFIGNAME, result.description());

    const pugi::xml_node root = document.document_element();
    for (const pugi::xml_node& element : root.child("Play") ? root.child("Play") : root) {
        const std::string_view name = element.name();
        if (name == "Alpha") {
            ReadNumber(element, "Value", Alpha);
        } else if (name == "Outline") {
            ReadNumber(element, "OutlineWidth", OutlineWidth);
            Expect(ReadList(element, "OutlineColor", OutLineColor), "OutlineColor format error");
        } else if (name == "Shadowing") {
            Expect(ReadList(element, "LightDir", ShadowLight) &&
                       ReadList(element, "ShadowColor", ShadowColor),
                   "Shadowing LightDir format error");
        } else if (name == "RimLight") {
            const bool hasColor = ReadList(element, "RimColor", RimColor);
            if (hasColor) ReadNumber(element, "RimPower", RimPower);
            Expect(hasColor, "RimLight RimColor format error");
        } else if (name == "Freeze") {
            ReadNumber(element, "Tone", Tone);
            ReadNumber(element, "BlueValue", BlueValue);
        } else if (name == "GPU_Instance") {
            ReadNumber(element, "Brightness", BrightnessOfGpuInstance);
        } else if (name == "Decal") {
            Expect(ReadNumber(element, "ChunkCount", DecalChunkSize), "ChunkCount format error ");
        } else if (name == "AnimtionInstance") {
            Expect(ReadNumber(element, "type", AnimationInstanceType), "AnimtionInstance type format error ");
        }
    }
}

} // namespace zolt
