/*
 * Turns a choice of star into a preview by heroSupportDetailUI. SetAlliesData must come first:
 * until then curAllies is null and presses do nothing.
 */
namespace Grimhold;

/// <summary>The popup that explains a hero or ally, and shows what each star would bring.</summary>
public sealed class PopupAlliesDetailControl : Component
{
    public HeroSupportDetailUI heroSupportDetailUI;
    public List<Toggle> twAlliesEvolution;

    CharacterModel? curAllies;

    public void SetAlliesData(CharacterModel allies)
    {
        curAllies = allies;
        for (int i = 0; i < twAlliesEvolution.Count; i++) twAlliesEvolution[i].Node.IsOn = i < allies.evolutionList.Count;
        int star = Math.Clamp(allies.evolutionLevel, 1, allies.evolutionList.Count);
        // Set silently, so the line below draws the details itself.
        twAlliesEvolution[star - 1].SetSilently(true);
        OnSelectAlliesStar(star, true);
    }

    public void OnSelectAlliesStar(int star, bool on)
    {
        // A toggle going off is ignored; only the one going on draws.
        if (on && curAllies is not null) heroSupportDetailUI.SetHeroData(curAllies, star);
    }
}
