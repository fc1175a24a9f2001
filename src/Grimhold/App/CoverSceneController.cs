namespace Grimhold;

/// <summary>The cover that hides how one scene becomes another.</summary>
public sealed class CoverSceneController : Component
{
    const int Tips = 19;

    public Animator animator;
    public Label lblNotes;
    public ProgressBar imgLine;

    /// <summary>What only the first journey shows.</summary>
    public Node preLoadAnim;

    double began;

    protected override void OnCreated()
    {
        began = GameTime.Real;
        preLoadAnim.IsOn = Prefs.GetInt("isloadAnim") == 0;
        int tip = Rand.Range(1, Tips + 1);
        lblNotes.Text = Texts.Get($"tip_{(preLoadAnim.IsOn ? 1 : tip)}"); // the others are for who has played
        Prefs.SetInt("isloadAnim", 1);
    }

    public void ShowCoverScene(bool show)
    {
        const string up = "ShowPopupCover", down = "HidePopupCover";
        animator.Play(show ? up : down);
        if (!show) Node.Destroy(animator.LengthOf(down), real: true);
    }

    /// <summary>Sweeps the line from side to side.</summary>
    protected override void OnFrame()
    {
        float way = (float)((GameTime.Real - began) % 2);
        (imgLine.Filling.FillFrom, imgLine.Fill) = way < 1 ? (FillFrom.Left, way) : (FillFrom.Right, 2 - way);
    }
}
