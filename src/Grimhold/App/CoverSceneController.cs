namespace Grimhold;

/// Hides how one scene becomes another.
public sealed class CoverSceneController : Component
{
    public void ShowCoverScene(bool show) { }
}
