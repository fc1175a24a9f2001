using System.Globalization;

namespace Grimhold;

/// <summary>
/// The popup that puts the endless run at another kilometre, with other tokens, and gives scrap and research points. What is 0 or empty
/// stays.
/// </summary>
public sealed class EndlessDebugUI : Component, IBattlePopup
{
    public TextInput txtNumKm, txtToken, txtScrap, txtRp;

    void IBattlePopup.Fill()
    {
        txtNumKm.Text = $"{EndlessManager.Row.numbKm}";
        txtToken.Text = $"{ZombieEndlessManager.Instance?.curMoney:0}";
        txtScrap.Text = txtRp.Text = "0";
    }

    public void SetDebugAction()
    {
        ZombieEndlessManager.Instance?.SetDebugEndless((int)Number(txtNumKm), Number(txtToken), (long)Number(txtScrap),
            (long)Number(txtRp));
        this.CloseOwnPopup();
    }

    /// <summary>Reads the number in a field, which takes digits only. Tokens outgrow whole numbers.</summary>
    static double Number(TextInput field) => field.Text.Length == 0 ? 0 : double.Parse(field.Text, CultureInfo.InvariantCulture);
}
