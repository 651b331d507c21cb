#pragma once

#include "base/containers/OrderedMap.h"
#include "host/scene/Node.h"
#include "host/scene/RecordField.h"

namespace zolt {

/// A fixed point for an attachment name for which the model has no node.
struct AttachPointData
{
    std::string skeletonName;
    Vector3 point;
};

template<>
struct host::FieldValue<AttachPointData>
    : host::RecordValue<&AttachPointData::skeletonName, &AttachPointData::point>
{
    static constexpr const char* kExpects = "a name and 3 numbers";
};

/// Finds the nodes of a model to which other objects are attached.
class AttachPoint : public host::Component
{
public:
    static constexpr std::string_view OverHead_Ref = "OverHead_Ref";
    static constexpr std::string_view Head_Ref = "Head_Ref";
    static constexpr std::string_view Shoulder_Right_Ref = "Shoulder_Right_Ref";
    static constexpr std::string_view Shoulder_Left_Ref = "Shoulder_Left_Ref";
    static constexpr std::string_view Chest_Ref = "Chest_Ref";
    static constexpr std::string_view Wing = "Wing";
    static constexpr std::string_view Ride = "Ride";
    static constexpr std::string_view Hand_Right_Ref = "Hand_Right_Ref";
    static constexpr std::string_view Hand_Left_Ref = "Hand_Left_Ref";
    static constexpr std::string_view Weapon_R = "Weapon_R";
    static constexpr std::string_view Weapon_L = "Weapon_L";
    static constexpr std::string_view Foot_Right_Ref = "Foot_Right_Ref";
    static constexpr std::string_view Foot_Left_Ref = "Foot_Left_Ref";
    static constexpr std::string_view Origin_Ref = "Origin_Ref";
    static constexpr std::array AttachPointNames{
        OverHead_Ref, Head_Ref,       Shoulder_Right_Ref, Shoulder_Left_Ref, Chest_Ref,
        Wing,         Ride,           Hand_Right_Ref,     Hand_Left_Ref,     Weapon_R,
        Weapon_L,     Foot_Right_Ref, Foot_Left_Ref,      Origin_Ref};

    static void Describe(host::ComponentType& type);

    std::vector<AttachPointData> attachPointSpecify;

    /// The node with this name anywhere below, or null. The result is stored, so each name is searched only
    /// once.
    host::Node* GetLocator(std::string_view name);
    /// The world position of this node, or else the fixed point with this name.
    bool TryGetAttachPoint(std::string_view name, Vector3& point);
    /// Removes the stored results.
    void Clear() { m_locators.Clear(); }

private:
    OrderedMap<std::string, Ref<host::Node>> m_locators;
};

} // namespace zolt
