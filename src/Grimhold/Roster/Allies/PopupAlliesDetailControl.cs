namespace Grimhold;

/// <summary>The popup that explains a hero or ally, and shows what each star would bring.</summary>
public sealed class PopupAlliesDetailControl : Component
{
    public Label lblTitle;
    public HeroSupportDetailUI heroSupportDetailUI;
    public List<Toggle> twAlliesEvolution;

    CharacterModel? curAllies;

    public void SetAlliesData(CharacterModel allies)
    {
        curAllies = allies;
        lblTitle.Term = allies.isSupport ? "ALLIES" : "HEROES";
        for (int i = 0; i < twAlliesEvolution.Count; i++) twAlliesEvolution[i].Node.IsOn = i < allies.evolutionList.Count;
        twAlliesEvolution[0].SetSilently(true);
        OnSelectAlliesStar(1, true);
    }

    public void OnSelectAlliesStar(int star, bool on)
    {
        if (on && curAllies is not null) heroSupportDetailUI.SetHeroData(curAllies, star);
    }
}
