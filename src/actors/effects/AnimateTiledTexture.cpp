/*
 * Plays a sprite sheet by moving the texture area of a material from cell to cell. Play chooses
 * the material and, if _playOnEnable is set, starts a run; OnFrame then counts down a timer and
 * lets Step show a cell and choose the next.
 */
#include "actors/effects/AnimateTiledTexture.h"

#include "base/flow/Clock.h"
#include "base/math/Random.h"
#include "host/scene/Node.h"

namespace zolt {

void AnimateTiledTexture::Describe(host::ComponentType& type)
{
    using Self = AnimateTiledTexture;
    type.Add<&Self::_columns>("_columns").Add<&Self::_rows>("_rows").Add<&Self::_scale>("_scale");
    type.Add<&Self::_offset>("_offset").Add<&Self::_buffer>("_buffer").Add<&Self::IsRandom>("IsRandom");
    type.Add<&Self::_framesPerSecond>("_framesPerSecond").Add<&Self::_playOnce>("_playOnce");
    type.Add<&Self::_disableUponCompletion>("_disableUponCompletion")
        .Add<&Self::_enableEvents>("_enableEvents");
    type.Add<&Self::_playOnEnable>("_playOnEnable").AddMethod<&Self::Play>("Play");
}

void AnimateTiledTexture::Play()
{
    const host::Renderer* renderer = Owner().Get<host::Renderer>();
    // A material from ChangeMaterial takes precedence over the renderer's. Passing it in again
    // refreshes its cell size.
    ChangeMaterial(m_material || !renderer ? m_material : renderer->SharedMaterial());
    if (_playOnEnable) playInternal();
}

void AnimateTiledTexture::playInternal()
{
    m_index = _columns;
    m_end = _columns * _rows;
    // Show divides by both numbers, so a sheet without columns or rows must not start.
    m_isPlaying = _columns > 0 && _rows > 0;
}

void AnimateTiledTexture::ChangeMaterial(std::shared_ptr<host::Material> material)
{
    m_material = std::move(material);
    if (m_material) m_material->SetTextureArea(CellSize(), m_material->TextureOffset());
}

Vector2 AnimateTiledTexture::CellSize() const
{
    return Vector2{1 / static_cast<float>(_columns) / _scale.x, 1 / static_cast<float>(_rows) / _scale.y} -
           _buffer;
}

void AnimateTiledTexture::OnFrame()
{
    if (!m_isPlaying) return;
    m_nextFrameTimer -= Clock::deltaSeconds;
    if (m_nextFrameTimer > 0) return;
    m_nextFrameTimer = 1 / _framesPerSecond;
    Step();
}

// A run starts with the second row; if it plays once, it ends with the first.
void AnimateTiledTexture::Step()
{
    if (m_index >= m_end) {
        m_index = 0;
        // In order, a 2 × 2 sheet shows cells 2 and 3, then m_end drops from 4 to 2 for cells 0
        // and 1. The next time, the old m_end is already 2 and the run completes.
        if (_playOnce && std::exchange(m_end, _columns) == _columns) return Complete();
    }
    Show(m_index);
    if (!IsRandom)
        ++m_index;
    else if (m_end > 1)
        m_index = (m_index + Random::Range(1, m_end)) % m_end;
}

void AnimateTiledTexture::Show(int cell) const
{
    if (!m_material) return;
    const Vector2 step{1 / static_cast<float>(_columns), 1 / static_cast<float>(_rows)};
    // With 4 rows, rows 0, 1, 2 and 3 of the index become 0, 3, 2 and 1.
    const int row = (_rows - cell / _columns) % _rows;
    const Vector2 corner = step * Vector2{static_cast<float>(cell % _columns), static_cast<float>(row)};
    // Half of the difference in size centres the area in its cell: a step of 0.5 and a size of
    // 0.25 shift it by 0.125.
    m_material->SetTextureArea(CellSize(), corner + (step - CellSize()) / 2 + _offset);
}

void AnimateTiledTexture::Complete()
{
    // The run ends before the callbacks, so one of them can start a new run.
    m_isPlaying = false;
    host::Renderer* renderer = Owner().Get<host::Renderer>();
    if (renderer && _disableUponCompletion) renderer->SetEnabled(false);
    if (_enableEvents) m_onComplete();
}

} // namespace zolt
