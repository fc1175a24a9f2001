namespace Grimhold;

/// Hides how one scene becomes another.
public sealed class CoverSceneController : Component
{
    const int Tips = 18;

    public Animator animator;
    public Label lblNotes;
    public ProgressBar imgLine;

    /// To be seen on the first journey only.
    public Node preLoadAnim;

    double began;

    protected override void OnCreated()
    {
        began = GameTime.Real;
        lblNotes.Text = Lang.getString($"tip_{Rand.Range(1, Tips + 1)}");
        preLoadAnim.IsOn = Prefs.GetInt("isloadAnim") == 0;
        Prefs.SetInt("isloadAnim", 1);
    }

    public void ShowCoverScene(bool show)
    {
        const string up = "ShowPopupCover", down = "HidePopupCover";
        animator.Play(show ? up : down);
        if (!show) Node.Destroy(animator.LengthOf(down), real: true);
    }

    /// The line sweeps from side to side.
    protected override void OnFrame()
    {
        float way = (float)((GameTime.Real - began) % 2);
        (imgLine.Filling.FillFrom, imgLine.Fill) = way < 1 ? (FillFrom.Left, way) : (FillFrom.Right, 2 - way);
    }
}
