namespace Grimhold;

/// <summary>The line that leads to the terms of use. It isn't there if the game has none.</summary>
public sealed class TermsOfUse : Component
{
    public Label langTerm;

    static string Page => Definitions.Get<Addresses>().termsOfUse;

    protected override void OnEnabled()
    {
        const string open = "<color=#b5611d>", close = "</color>";
        langTerm.Text = Texts.Format("sub_term", open, close, open, close);
        Node.IsOn = Page.Length > 0;
    }

    public void TermOfUseAction() => Device.OpenPage(Page);
}
