/*
 * Fills one showcase page from a hero. SetHeroData loads the hero into the reused heroData first,
 * because the power label is computed from it. A hero without a pet hides the pet figure.
 */
namespace Grimhold;

/// <summary>A page of the showcase: the hero with weapon and pet.</summary>
public sealed class HomeHeroUI : Component
{
    public HeroOutGameUI hero;
    public PetFigureUI pet;
    public Label lblName, lblCP;
    public ItemStarUI itemStarUI;

    readonly HeroData heroData = new();

    public void SetHeroData(CharacterModel shown)
    {
        heroData.SetHeroModel(shown);
        hero.setHeroData(shown);
        pet.Show(PetManager.GetInstance().WornBy(shown.charID));
        lblName.Term = shown.name;
        itemStarUI.SetStar(shown.evolutionLevel);
        lblCP.Text = HeroUIController.Power(heroData);
    }
}
