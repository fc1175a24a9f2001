namespace Grimhold;

/// A number that pops up where a hit lands.
public class TextDamage : Component
{
    public Label _txtNumber;

    public void Show(double damage, bool isCrit) => Show(OstrelHelper.FormatGameMoney(Math.Floor(damage)), isCrit);

    public void Show(string text, bool isCrit)
    {
        _txtNumber.Text = text;
        CallLater(0.8f, End);
    }

    void End()
    {
        if (GamePlayController.instance is { } battle) battle.numbTextDmg--;
        Pool.Find("IngameItems")?.Return(Node);
    }
}
