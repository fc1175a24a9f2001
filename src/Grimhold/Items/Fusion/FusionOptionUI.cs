namespace Grimhold;

/// <summary>The button of a rank that a quick fusion could reach, with how far the copies go towards it.</summary>
public sealed class FusionOptionUI : Component
{
    public Label lblNumStarEvo, lblProgressValue;
    public ProgressBar imgProgress;
    public Node selectObj;

    public void Show(int evolution, float progress, bool isChosen)
    {
        lblNumStarEvo.Text = $"{evolution}";
        lblProgressValue.Text = $"{ItemStats.Number(progress * 100)}%";
        imgProgress.Fill = progress;
        selectObj.IsOn = isChosen;
    }
}
