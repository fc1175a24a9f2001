namespace Grimhold;

/// <summary>The popup in which cards are offered hero by hero, and one hero is chosen to get the new ones.</summary>
public sealed class PopupExchangeHeroCardUI : Component
{
    const float Flies = 0.3f, Shines = 1.5f;

    public Label lblNumbOldHeroCard, lblNumbNewHeroCard, lblPrice;
    public Image imgHero;
    public Node selectHeroMaterial, selectHeroDes, heroMaterial, heroDes, imgArrow, particleExchange;
    /// <summary>The cover that keeps presses away during the show.</summary>
    public Node cover;
    public Button btnExchange;
    /// <summary>The rows and the heroes to choose from. Both grow by copies of their first.</summary>
    public List<ExchangeHeroCell> listHeroCell;
    public List<HeroUICell> listHeroSourceCell;

    CardExchange exchange = new();
    int heroNewEx;
    Vector2? heroMaterialPos;
    Routine? show;

    protected override void OnEnabled()
    {
        heroNewEx = 0;
        LoadListHero();
    }

    protected override void OnDisabled() => Stop(show);

    void LoadListHero()
    {
        exchange = new();
        heroMaterial.StopTweens();
        heroMaterial.Position = heroMaterialPos ?? heroMaterial.Position;
        cover.IsOn = false;
        particleExchange.IsOn = false;
        heroMaterial.IsOn = true;
        imgArrow.IsOn = true;
        var heroes = Profile.listMainCharacter.listCharacters.OrderBy(hero => hero.charID).ToList();
        Fill(listHeroCell, (cell, hero) => cell.SetHeroData(hero, CardExchange.Pool));
        Fill(listHeroSourceCell, (cell, hero) => cell.SetHeroData(hero));
        Show();

        void Fill<T>(List<T> cells, Action<T, CharacterModel> fill) where T : Component
        {
            while (cells.Count < heroes.Count) cells.Add(cells[0].Copy(cells[0].Node.Parent));
            for (int i = 0; i < heroes.Count; i++) fill(cells[i], heroes[i]);
        }
    }

    void Show()
    {
        lblNumbOldHeroCard.Text = $"x{exchange.Offered}";
        lblNumbNewHeroCard.Text = $"x{exchange.Received}";
        lblPrice.Text = Texts.Format("card_exchange_price", exchange.Received, GameConstant.cashExchangeHeroCard, exchange.Price.Amount);
        btnExchange.IsInteractable = exchange.Offered > 1;
        selectHeroMaterial.IsOn = exchange.Offered > 0;
        selectHeroDes.IsOn = heroNewEx > 0;
        imgHero.Sprite = GameAssetDataManager.instance.heroSkillIConData.GetHeroIconSprite(heroNewEx);
        foreach (var cell in listHeroSourceCell) cell.selectObj.IsOn = cell.curHero?.charID == heroNewEx;
    }

    /// <summary>Offers cards in a hero's name, and answers how many of them are taken.</summary>
    public int SelectHeroCard(CharacterModel hero, int count)
    {
        int taken = exchange.Offer(hero.charID, count);
        Show();
        return taken;
    }

    public void SelectHeroSource(HeroUICell cell)
    {
        heroNewEx = cell.curHero?.charID ?? 0;
        Show();
    }

    /// <summary>Asks before it takes: the rows look as if each hero had cards of his own, and somebody gained by it.</summary>
    public void ExchangeAction()
    {
        if (!exchange.CanMake(heroNewEx)) return;
        var question = Texts.Format("card_exchange_question", CardExchange.Pool, exchange.PoolAfter, exchange.Price.Amount);
        Main.ShowPopupConfirm("", question, Texts.Get("card_exchange_action"), Make, loses: true);
    }

    void Make()
    {
        if (exchange.TryExchange(heroNewEx) is { } granted) show = Run(Celebrate(granted));
    }

    IEnumerator<Wait> Celebrate((Reward, GameItemManager.HeroGift) granted)
    {
        cover.IsOn = true;
        btnExchange.IsInteractable = false;
        imgArrow.IsOn = false;
        heroMaterialPos ??= heroMaterial.Position;
        heroMaterial.MoveTo(heroDes.Position, Flies).Real();
        yield return Wait.RealSeconds(Flies);
        heroMaterial.IsOn = false;
        particleExchange.IsOn = true;
        SoundManager.GetInstance().PlaysoundStarExplore();
        yield return Wait.RealSeconds(Shines);
        LoadListHero();
        Main.ShowPopupGranted([granted]);
    }
}
