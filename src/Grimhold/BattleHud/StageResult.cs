namespace Grimhold;

/// <summary>Holds what the results of a campaign stage have in common.</summary>
static class StageResult
{
    /// <summary>The price of a battle, where battles cost stamina.</summary>
    public static readonly Price Stamina = new(Currency.Stamina, 5);

    /// <summary>The stage's number over all zones.</summary>
    public static int Number(LevelModel level) => new StagePlace(level.zoneId, level.id).Index;

    public static LevelSaveModel? Next(LevelModel level) => GameStageManager.GetInstance().GetNextLevel(level.id, level.zoneId);

    public static void ShowPlace(LevelModel level, Label stage, Label zone)
    {
        var place = new StagePlace(level.zoneId, level.id);
        stage.Text = place.Title;
        zone.Text = place.ZoneName;
    }

    public static string Time(float seconds) => Texts.Format("play_time", $"{(int)seconds / 60}:{(int)seconds % 60:00}");

    /// <summary>Tells what the player's gold perk adds to every result.</summary>
    public static void ShowGoldPerk(Node panel, Image picture, Label description)
    {
        var perk = ReSearchSkillManager.GetInstance().GetSaveReSearchSkillWithType(ReSearchSkillType.Gold);
        panel.IsOn = perk is not null;
        if (perk is null) return;
        picture.Sprite = perk.sprItem;
        description.Text = $"{Texts.Get(perk.name)} {Texts.Format("lv", perk.curLevel)}  +{perk.Value:0.#}%";
    }

    // ---------------------------------------------------------------- the way out

    /// <summary>Leaves for a scene. The first press counts: one that is on its way takes no other.</summary>
    static void Leave(string scene)
    {
        Battle?.SetTimeScale(1);
        Main.goToScecen(scene);
    }

    public static void Replay() => Leave(Battle?.SceneOfReplay ?? Game.GetGameplaySceneName());
    public static void GoHome() => Leave(GameDataManager.HomeScene);

    /// <summary>Takes the price of a battle, where they cost stamina. False if the player has too little.</summary>
    public static bool PayStamina() => !Remote.staminaEnable || Wallet.TryPay(Stamina, CurrencySpendSource.Other);
}
