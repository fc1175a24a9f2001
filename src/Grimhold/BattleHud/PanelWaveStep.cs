namespace Grimhold;

/// The banners of stages and waves.
public class PanelWaveStep : Component
{
    public void ShowStage(int stage, string text) { }
    public void ShowWave(int wave, int waves) { }
}
