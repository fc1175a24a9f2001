namespace Grimhold;

/// <summary>The health of a large enemy, as a bar with its number.</summary>
public sealed class ZombieHPUIControl : Component
{
    public ProgressBar imageProgress;
    public Label lblHP;

    /// <summary>Shows what he has left now. It may have grown: others mend him.</summary>
    public void Show(Enemy enemy)
    {
        double left = Math.Max(0, enemy.blood);
        imageProgress.Fill = (float)(left / enemy.startBlood);
        lblHP.Write($"{OstrelHelper.FormatNumber(Math.Ceiling(left))}");
    }
}
