namespace Grimhold;

/// <summary>The cell of a main hero in a list: the portrait in the colour of the rank, with class, level and name.</summary>
public sealed class HeroUICell : Component
{
    public Image bgRank, imgHero, imgType;
    public Label lblLevel;
    public Label? lblName;
    public Node selectObj;
    /// <summary>The lock over heroes who have not joined yet.</summary>
    public Node? lockObj;
    /// <summary>The mark that a free pet waits for this hero.</summary>
    public Badge? notifiPet;

    /// <summary>Raised when somebody pressed the cell.</summary>
    public Signal<HeroUICell> Selected { get; set; } = new();

    [NotCopied] public CharacterModel? curHero;

    protected override void OnCreated() => notifiPet.OrNull()?.Ask(() => curHero is { } hero && PetsWaiting.IsFor(hero));

    public void SetHeroData(CharacterModel hero)
    {
        curHero = hero;
        var looks = GameAssetDataManager.instance;
        bgRank.Sprite = looks.bgRankSpriteAsstData.GetSprite($"rank_{(int)hero.CurrentEvolution.itemRank}");
        imgHero.Sprite = hero.portrait;
        imgType.Sprite = looks.heroTypeSprAssetData.GetSprite($"{hero.characterTypes}");
        lblLevel.Text = $"{hero.level}";
        lblName.OrNull()?.Term = hero.name;
    }

    public void SetLocked(bool isLocked)
    {
        lockObj.OrNull()?.IsOn = isLocked;
        lblLevel.Node.IsOn = !isLocked;
    }

    public void SelectHero() => Selected.Raise(this);
}
