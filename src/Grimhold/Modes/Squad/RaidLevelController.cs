/*
 * Fills the start popup for a campaign stage or for the endless road, and leads from it into the
 * battle. SetLevelData comes first: it keeps the level and its save for the play button, and fills
 * the page through ShowEndless or ShowStage. The play button then goes by Game.gamePlayType, which
 * SetLevelData only reads. When the popup closes without a scene change under way, the global mode
 * returns to the campaign.
 */
namespace Grimhold;

/// <summary>The popup in which a stage is started, or the endless road.</summary>
public sealed class RaidLevelController : Component
{
    const int KmOfAStar = 30;

    public Label _txtLevel, lblZone;
    public List<Node> _stars;
    public Node itemCoins, itemScrap, itemGems, itemTokens, mysteryGift;
    public CityPackUI cityPack;
    public Label lblCoins, lblScrap, lblGems, lblTokens;
    public SquadUI _squadUI;
    /// <summary>The button that opens the list of heroes. Only whoever has a choice is offered one.</summary>
    public Node btnChangeTeam;

    /// <summary>The popup's page, and the ribbon at its top.</summary>
    public Image imgBg, imgHeader;
    public Sprite sprBg, sprHeader, sprBgNightmare, sprHeaderNightmare;

    [NotCopied] public LevelModel? currentLevel;
    [NotCopied] public LevelSaveModel? curLevelModel;
    GameStageDBModel? gameStageDBModel;

    protected override void OnCreated() => Get<PopupController>()!.Closed += BackToCampaign;

    public void SetLevelData(LevelModel? level, LevelSaveModel? levelModel)
    {
        currentLevel = level;
        curLevelModel = levelModel;
        btnChangeTeam.IsOn = Profile.listMainCharacter.listCharacters.Count > 1;
        bool isEndless = Game.gamePlayType == GamePlayType.EndLess;
        // The endless page also stands in when no level is given, whatever the mode. The tokens'
        // switch then tells the city pack below that there is no stage.
        itemTokens.IsOn = isEndless || level is null;
        if (isEndless || level is null) ShowEndless();
        else ShowStage(new(level.zoneId, level.id), level);
        cityPack.CheckCityPack(itemTokens.IsOn || level is null ? null : new(level.zoneId, level.id));
    }

    void ShowEndless()
    {
        int km = EndlessManager.GetInstance().endlessDBModel.numbKm;
        _txtLevel.Text = $"{Texts.Get("endless")} {Texts.Format("endless_km", km)}";
        lblZone.Text = "";
        lblTokens.Text = OstrelHelper.FormatNumber(EndlessManager.Tuning.GetLevelToken2(km));
        // Whole-number division gives a star for each 30 km left behind: km 30 gives 29 / 30 = 0,
        // km 31 gives 1, km 61 gives 2.
        ShowStars((km - 1) / KmOfAStar);
        ShowMode(isNightmare: false);
        foreach (var reward in new[] { itemCoins, itemScrap, itemGems }) reward.IsOn = false;
    }

    void ShowStage(StagePlace stage, LevelModel level)
    {
        var stages = GameStageManager.GetInstance();
        // A stage without a row is unlocked first, as the second lookup must find one for the
        // stars to be read from.
        if (stages.GetGameStage(stage.zoneID, stage.stageID) is null) stages.UnlockStage(stage.zoneID, stage.stageID);
        gameStageDBModel = stages.GetGameStage(stage.zoneID, stage.stageID)!;
        bool isNightmare = Game.campaignPlayMode == CampaignPlayMode.Nightmare;
        _txtLevel.Text = stage.Title;
        lblZone.Text = stage.ZoneName;
        ShowStars(isNightmare ? gameStageDBModel.nightmareStar : gameStageDBModel.numbStar);
        ShowMode(isNightmare);
        itemCoins.IsOn = level.maxCoinRaid > 0;
        itemScrap.IsOn = true;
        itemGems.IsOn = level is { gemRaidRate: >= 1, maxGemRaid: >= 1 };
        lblCoins.Text = OstrelHelper.FormatNumber(stage.Coins);
        lblScrap.Text = OstrelHelper.FormatNumber(stage.Scrap);
        lblGems.Text = $"{level.maxGemRaid}";
    }

    void ShowMode(bool isNightmare)
    {
        (imgBg.Sprite, imgHeader.Sprite) = isNightmare ? (sprBgNightmare, sprHeaderNightmare) : (sprBg, sprHeader);
        mysteryGift.IsOn = isNightmare;
    }

    void ShowStars(int stars)
    {
        // A count above the number of star nodes lights them all, so a far kilometre needs no
        // upper limit.
        for (int i = 0; i < _stars.Count; i++) _stars[i].IsOn = i < stars;
    }

    public void OnButtonPlayClick()
    {
        if (!_squadUI.CheckHeroSlot()) return;
        if (Game.gamePlayType == GamePlayType.EndLess) Main.goToScecen(EndlessManager.SceneName);
        else StartStage();
    }

    void StartStage()
    {
        // Stamina is only checked here. It is paid below once goToScecen has accepted the change,
        // so a refused one costs nothing.
        if (Remote.staminaEnable && !Wallet.Require(StageResult.Stamina)) return;
        Game.gamePlayType = GamePlayType.Campain;
        Game.curLevelSelect = curLevelModel;
        Game.levelSelect = currentLevel;
        if (Main.goToScecen(Game.GetGameplaySceneName())) StageResult.PayStamina();
    }

    public void ClosePopup() => this.CloseOwnPopup();

    /// <summary>
    /// Leads back to the campaign as the player has chosen it, for one who turns away from the endless road or from a stage that was shown
    /// to him, by the back key, too.
    /// </summary>
    static void BackToCampaign()
    {
        // While a scene is changing, the mode chosen for it has to stay: a reset here would turn
        // an endless start into a campaign one.
        if (Main.IsChangingScene) return;
        if (Game.gamePlayType == GamePlayType.EndLess) Game.gamePlayType = GamePlayType.Campain;
        Game.campaignPlayMode = (CampaignPlayMode)CampaignPlayModeAssetData.GetCampaignPlayMode();
    }
}
