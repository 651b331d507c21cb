/*
 * Turns the meshes and clips named in a text into baked bone animations. Read parses and checks
 * the settings, BakeMatrices builds the skeleton and samples the clips into matrices, and
 * BakeTextures packs the optimized matrices into textures as half floats. Both loaders take the
 * same file extension, so the requested asset type decides which result is baked.
 */
#include "actors/animation/SkinBaker.h"

#include "base/math/Numbers.h"
#include "host/scene/Node.h"
#include "host/store/Assets.h"
#include "host/store/WordReader.h"

#include <algorithm>
#include <cstring>

namespace zolt {

namespace {

constexpr int kBlockWidth = 4; // a pixel for each column of a matrix
constexpr int kLargestTexture = 4096;
constexpr int kMostFrames = 10'000; // of a clip
constexpr size_t kPixelBytes = host::BytesPerPixel(host::TextureFormat::RgbaHalf);

/// Rounds to the nearest half float. Numbers below the normal range become 0, those above it the maximum.
uint16_t ToHalf(float number)
{
    // Adding 0x1000, half of the 13 bits that are dropped, rounds the number. Subtracting 112 <<
    // 10 moves the exponent from the bias of 127 to that of 15. For 1.0, 0x3F800000 becomes
    // 0x1FC00 and then 0x3C00. Infinity and NaN end at 0x7BFF too, which is 65504.
    const auto bits = std::bit_cast<uint32_t>(number);
    const int rebased = static_cast<int>(((bits & 0x7FFFFFFF) + 0x1000) >> 13) - (112 << 10);
    const int size = rebased < 0x400 ? 0 : std::min(rebased, 0x7BFF);
    return static_cast<uint16_t>((bits >> 16 & 0x8000) | static_cast<uint32_t>(size));
}

std::vector<AnimationSerialize::BoneSerialize>
SkeletonOf(const std::vector<std::shared_ptr<host::Mesh>>& meshes)
{
    std::vector<AnimationSerialize::BoneSerialize> bones;
    // Bone indices are stored in a byte, and kNoBone has to stay free to mean that there is no
    // bone.
    if (meshes.empty() || meshes[0]->bones.empty() || meshes[0]->bones.size() >= AnimationSerialize::kNoBone)
        throw InvalidArgument("a skin is baked from a mesh with 1 to 254 bones");
    for (const host::Bone& bone : meshes[0]->bones) {
        // A parent must precede its children in the mesh, since it is looked up among the bones
        // added so far. A parent of -1 becomes 255 in the byte below.
        if (bone.parent >= 0)
            bones[static_cast<size_t>(bone.parent)].children.push_back(static_cast<uint8_t>(bones.size()));
        bones.push_back(
            {.bindpose = bone.meshToBone, .bParent = static_cast<uint8_t>(bone.parent), .name = bone.name});
    }
    // Bones are matched by name. A bone that the first mesh lacks is ignored, and where several
    // meshes share one, the bind pose of the last mesh wins.
    for (const auto& mesh : meshes)
        for (const host::Bone& bone : mesh->bones)
            if (const auto same =
                    std::ranges::find(bones, bone.name, &AnimationSerialize::BoneSerialize::name);
                same != bones.end())
                same->bindpose = bone.meshToBone;
    return bones;
}

/// Samples a clip at equal steps from its start to its end, both included.
AnimationSerialize::Clip Sample(const std::shared_ptr<host::Mesh>& mesh, const host::AnimationClip& clip,
                                int fps)
{
    host::Node& model = host::Node::Create("Baking");
    host::SkinnedMeshRenderer& skin = model.Add<host::SkinnedMeshRenderer>();
    skin.mesh = mesh;
    skin.FindBones();

    AnimationSerialize::Clip baked{clip.name, {}, clip.length, fps};
    // A clip of 1.5 seconds at 30 fps has 45 steps and so 46 frames. The minimum of 1 keeps a clip
    // of no length from dividing by zero; it gets two frames.
    const int steps = std::max(toInt(std::round(clip.length * static_cast<float>(fps))), 1);
    for (int step = 0; step <= steps; ++step) {
        clip.Sample(model, clip.length * static_cast<float>(step) / static_cast<float>(steps));
        AnimationSerialize::Frame& frame = baked.frames.emplace_back();
        for (const Ref<host::Node>& bone : skin.Bones()) {
            frame.bones.push_back(static_cast<uint8_t>(frame.bones.size()));
            frame.matrices.push_back(
                Matrix4::Place(bone->LocalPosition(), bone->LocalRotation(), bone->LocalScale()));
        }
    }
    model.Destroy();
    return baked;
}

// A block holds one frame: a row of four pixels for each bone, with four halves in a pixel. In a
// texture 512 wide, 128 blocks stand side by side, so with 30 bones block 130 begins at x 8 and y
// 30. Blocks must be written in ascending order, because the height is set to the end of the
// current block's row and a lower block would cut off later rows.
void WriteBlock(instancing::AnimtionTexture& texture, int block, std::span<const Matrix4> bones)
{
    const int blocksInRow = texture.iWidth / kBlockWidth;
    const int x = block % blocksInRow * kBlockWidth;
    int y = block / blocksInRow * static_cast<int>(bones.size());
    texture.iHeight = y + static_cast<int>(bones.size());
    texture.RawData.resize(static_cast<size_t>(texture.iWidth * texture.iHeight) * kPixelBytes);
    for (const Matrix4& bone : bones) {
        std::array<uint16_t, 16> halves;
        std::ranges::transform(bone.m, halves.begin(), ToHalf);
        std::memcpy(&texture.RawData[static_cast<size_t>(y++ * texture.iWidth + x) * kPixelBytes],
                    halves.data(), sizeof halves);
    }
}

} // namespace

SkinBaker SkinBaker::Read(std::string_view text, std::string_view file)
{
    SkinBaker baker;
    host::WordReader words(text, file);
    host::NamedValues()
        .Add("meshes", baker.meshes)
        .Add("clips", baker.clips)
        .Add("fps", baker.fps)
        .Add("textureSize", baker.textureSize)
        .Read(words);
    const auto isLong = [&](const auto& clip) {
        // The comparison uses floats, so a huge length is refused before Sample turns it into an
        // int. At 30 fps the limit is about 333 seconds.
        return clip->length * static_cast<float>(baker.fps) > static_cast<float>(kMostFrames);
    };
    const int line = words.Line();
    if (baker.fps < 1 || baker.fps > 240) words.Fail(line, "expected from 1 to 240 frames a second");
    if (baker.textureSize < kBlockWidth || baker.textureSize > kLargestTexture)
        words.Fail(line, Format("expected a textureSize from {0} to {1}", kBlockWidth, kLargestTexture));
    if (std::ranges::any_of(baker.clips, isLong))
        words.Fail(line, Format("expected clips of up to {0} frames", kMostFrames));
    return baker;
}

void SkinBaker::RegisterLoaders()
{
    host::Assets::Register<AnimationSerialize>({".skin"}, [](host::AssetFile file) {
        const auto baked = Read(file.bytes, file.path).BakeMatrices();
        // BakeMatrices leaves this step to its caller, while BakeTextures does it by itself.
        baked->Optimize();
        return baked;
    });
    host::Assets::Register<instancing::AnimationSerialize>(
        {".skin"}, [](host::AssetFile file) { return Read(file.bytes, file.path).BakeTextures(); });
}

std::shared_ptr<AnimationSerialize> SkinBaker::BakeMatrices() const
{
    const auto baked = std::make_shared<AnimationSerialize>();
    baked->Bones = SkeletonOf(meshes);
    // SkeletonOf has already thrown if there are no meshes, so meshes[0] exists here.
    for (const auto& clip : clips)
        baked->AnimationArray.push_back(Sample(meshes[0], *clip, fps));
    return baked;
}

std::shared_ptr<instancing::AnimationSerialize> SkinBaker::BakeTextures() const
{
    const auto poses = BakeMatrices();
    poses->Optimize();

    const auto baked = std::make_shared<instancing::AnimationSerialize>();
    for (const auto& bone : poses->Bones)
        baked->boneNames.push_back(bone.name);
    baked->textureBlockWidth = kBlockWidth;
    baked->textureBlockHeight = static_cast<int>(poses->Bones.size());

    // A size of 512 and 30 bones give 128 × 17 = 2176 frames. With more bones than textureSize the
    // capacity is 0, and any clip throws below.
    const int capacity = (textureSize / kBlockWidth) * (textureSize / baked->textureBlockHeight);
    // Starting as if a texture were full makes the first clip open the first one.
    int used = capacity;
    for (size_t i = 0; i < clips.size(); ++i) {
        const AnimationSerialize::Clip& clip = poses->AnimationArray[i];
        const int frames = static_cast<int>(clip.frames.size());
        if (frames > capacity)
            throw InvalidArgument(Format("the clip {0} doesn't fit a bone texture", clip.animName));
        // A clip is never split between textures: with 2000 of 2176 frames used, a clip of 200
        // starts a new one.
        if (used + frames > capacity) {
            baked->tex.push_back({textureSize, 0, {}});
            used = 0;
        }
        // The clip's first block is recorded here, before WriteBlock's loop moves used on.
        auto& info = baked->ListAnimatioInfo.emplace_back(instancing::AnimationInfo{
            clip.animName, frames, fps, used, static_cast<int>(baked->tex.size()) - 1});
        for (const auto& event : clips[i]->Events())
            info.eventList.emplace_back(*event).time = ratio(event->time, clip.length);
        for (const AnimationSerialize::Frame& frame : clip.frames)
            WriteBlock(baked->tex.back(), used++, frame.matrices);
    }
    return baked;
}

} // namespace zolt
