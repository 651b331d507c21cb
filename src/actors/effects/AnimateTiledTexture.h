#pragma once

#include "base/HandlerList.h"
#include "host/draw/Renderer.h"

namespace zolt {

/// Shows the cells of a sprite sheet one after the other on the renderer of its node, after a call of Play.
class AnimateTiledTexture : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int _columns = 2;
    int _rows = 2;
    Vector2 _scale{1, 1};
    Vector2 _offset;
    Vector2 _buffer; // subtracted from the size of a cell
    float _framesPerSecond = 10;
    bool _playOnce = false;
    bool _disableUponCompletion = false;
    bool _enableEvents = false;
    bool _playOnEnable = true;
    bool IsRandom = true;

    void Play();
    void playInternal();
    void stop() { m_isPlaying = false; }
    /// Sets the material that shows the cells, instead of the renderer's.
    void ChangeMaterial(std::shared_ptr<host::Material> material);
    void RegisterCallback(const Handler<>& callback) { m_onComplete.Add(callback); }
    void UnRegisterCallback(const Handler<>& callback) { m_onComplete.Remove(callback); }

    void OnFrame() override;

private:
    Vector2 CellSize() const;
    void Step();
    void Show(int cell) const;
    void Complete();

    std::shared_ptr<host::Material> m_material;
    HandlerList<> m_onComplete;
    bool m_isPlaying = false;
    int m_index = 0;
    int m_end = 0; // the end of the cells that are shown in this round
    float m_nextFrameTimer = 0;
};

} // namespace zolt
