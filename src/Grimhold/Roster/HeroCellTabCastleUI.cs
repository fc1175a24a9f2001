namespace Grimhold;

/// <summary>The cell of an ally or a hero in a list: portrait, level and stars, with a tick for those who stand on the castle.</summary>
public sealed class HeroCellTabCastleUI : Component
{
    public Image bgRank, imgHero;
    public Label lblLevel;
    public ItemStarUI stars;
    public Node selectHero, check, imgNews;
    public Label? lblCP;

    public Signal<HeroCellTabCastleUI> Selected { get; set; } = new();

    [NotCopied] public CharacterModel? curHero;
    readonly HeroData heroData = new();

    public void SetHeroData(CharacterModel hero, bool isChosen = false)
    {
        curHero = hero;
        var looks = GameAssetDataManager.instance;
        bgRank.Sprite = hero.isSupport ? GamePrefabsManager.instance.listImgRareBg[(int)hero.gameItemType]
            : looks.bgRankSpriteAsstData.GetRankSprite((int)hero.CurrentEvolution.itemRank + 1);
        imgHero.Sprite = hero.portrait;
        lblLevel.Write($"{hero.level}");
        stars.SetStar(hero.evolutionLevel);
        (selectHero.IsOn, check.IsOn) = (isChosen, LineUp.Holds(hero));
        imgNews.IsOn = !check.IsOn && AllyRoster.IsNew(hero);
        if (lblCP is null) return;
        heroData.SetHeroModel(hero);
        lblCP.Write($"{new ShortNumber(heroData.GetHeroCP())}");
    }

    /// <summary>Chooses the ally, who is no longer new then.</summary>
    public void SelectHero()
    {
        if (curHero is null) return;
        if (curHero.isSupport) AllyRoster.MarkSeen(curHero);
        Selected.Raise(this);
    }
}
