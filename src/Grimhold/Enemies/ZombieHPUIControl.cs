namespace Grimhold;

/// <summary>The health of a large enemy, as a bar with its number.</summary>
public sealed class ZombieHPUIControl : Component
{
    public ProgressBar imageProgress;
    public Label lblHP;

    double startHP, curHP;

    public void SetZombieHP(double HP)
    {
        startHP = curHP = HP;
        Show();
    }

    public void OnAttack(double damage)
    {
        curHP = Math.Max(0, curHP - damage);
        Show();
    }

    void Show()
    {
        imageProgress.Fill = (float)(curHP / startHP);
        lblHP.Write($"{OstrelHelper.FormatNumber(Math.Ceiling(curHP))}");
    }
}
