using System.Globalization;

namespace Grimhold;

/// <summary>
/// Values that can be tuned from outside without a new build. The last answer stays in the preferences, under the same keys.
/// </summary>
public sealed class RemoteSettingSaveGame : Store<RemoteSettingSaveGame>
{
    // ----- battle
    public bool speedX2;
    public int speedUpLevel;
    public float replayValue, levelCoinsMultiplication;
    /// <summary>Switches on extra health for every levelEffect-th stage from levelStart on.</summary>
    public bool levelBloodEnable;
    public int levelStart, levelEffect;
    public float bloodFactor;
    public bool freeAirDrop;
    public bool staminaEnable;

    // ----- endless road
    public bool endlessMode, newEndless, hideCannonEndless;
    public int endlessZoneID, endlessStageID;
    public int endlessLevelPrestige;

    // ----- boss hunt and duels
    public int bossHunterDaily, gemResetBossHunter, numbAdsBossHunter;
    public int bossHuntLevelUnlock = 60;
    /// <summary>Seconds until the player gets one more ticket for the boss event.</summary>
    public int timeCounterTicket = 21600;

    // ----- gifts, spins, taxes
    public bool adsHardCorePlayer, showOfflineCoins, adsX2CityTaxTax, x5CityTaxIAP;
    /// <summary>
    /// Factors for the lucky wheel by kind of player, which operators may set and read again by UserDetailManager.GetLuckySpinValue. They
    /// have no effect: the wheel draws alike for everybody.
    /// </summary>
    public float LuckySpinPurchaseUser, LuckySpinNormalUser, LuckySpinADSUser, LuckySpinHardCoreUser, LuckySpinPlayLessUser;
    public readonly List<int> listNumbLuckySpinByZone = [];
    public int timeWaitingSpin;
    public int day1CoinsGift;

    // ----- shop
    public bool saleOff, spendUserSaleOff, bannerAds;
    public float vipPackSaleOff;
    public int heroPackLevelUnLock, bundlePackLevelUnlock;
    public int timeResetSaleCard = 7200;

    // ----- kept for those who tune; nothing in the game asks for them
    public bool pushLocal, adsSwitch, adsInterstitial, showEvent, showTopUser, bossHunterEnable, tutorialUpdateWeapon;
    public int numbAdsInterstitial, numbAdsAdmob, numbAdsSecondNetwork, endlessIntermission;

    // ----- from which zone on cases hold a hero or weapon
    public string heroUnlockZone = "", weaponUnlockZone = "";
    public readonly Dictionary<int, int> listHeroUnlock = [], listWeaponUnlock = [];

    protected override void Load() => LoadDefault();

    /// <summary>Reads the settings from the preferences, where the last answer of the service stays.</summary>
    public void LoadDefault() => Read(null);

    /// <summary>Takes the settings from an answer of the service; what the answer leaves out goes back to its standard.</summary>
    public void HandleRemoteSettings(IReadOnlyDictionary<string, string> answer)
    {
        Read(answer);
        Prefs.Save();
    }

    void Read(IReadOnlyDictionary<string, string>? answer)
    {
        speedX2 = Int("SpeedX2", 1) > 0;
        speedUpLevel = Int("SpeedUpLevel", 20);
        adsHardCorePlayer = Int("AdsHardCorePlayer", 1) > 0;
        LuckySpinPurchaseUser = Float("LuckySpinPurchaseUser", 1);
        LuckySpinNormalUser = Float("LuckySpinNormalUser", 1);
        LuckySpinADSUser = Float("LuckySpinADSUser", 1);
        LuckySpinHardCoreUser = Float("LuckySpinHardCoreUser", 1);
        LuckySpinPlayLessUser = Float("LuckySpinPlayLessUser", 1);
        ReadSpins(Text("NumbLuckySpinByZone", "5#5#5#5#5#5#5#5#5#5"));
        saleOff = Int("SaleOff", 0) > 0;
        showOfflineCoins = Int("showOfflineCoins", 1) > 0;
        replayValue = Float("replayValue", 1);
        bossHunterDaily = Int("bossHunterDaily", 3);
        gemResetBossHunter = Int("gemResetBossHunter", 100);
        numbAdsBossHunter = Int("numbAdsBossHunter", 2);
        day1CoinsGift = Int("day1CoinsGift", 20000);
        levelCoinsMultiplication = Float("levelCoinsMultiplication", 1);
        timeWaitingSpin = Int("timeWaitingSpin", 60);
        adsX2CityTaxTax = Int("adsX2CityTaxTax", 0) == 1;
        x5CityTaxIAP = Int("x5CityTaxIAP", 0) == 1;
        levelBloodEnable = Int("levelBloodEnable", 0) == 1;
        levelStart = Int("levelStart", 10);
        bloodFactor = Float("bloodFactor", 1);
        levelEffect = Int("levelEffect", 5);
        endlessMode = Int("endlessMode", 1) == 1;
        endlessLevelPrestige = Int("endlessLevelPrestige", 100);
        endlessStageID = Int("endlessStageID", 5);
        endlessZoneID = Int("endlessZoneID", 4);
        heroPackLevelUnLock = Int("heroPackLevelUnLock", 35);
        bundlePackLevelUnlock = Int("bundlePackLevelUnlock", 35);
        staminaEnable = Int("staminaEnable", 0) == 1;
        newEndless = Int("newEndless", 1) == 1;
        hideCannonEndless = Int("hideCannonEndless", 1) == 1;
        vipPackSaleOff = Float("vipPackSaleOff", 0);
        bannerAds = Int("bannerAds", 0) == 1;
        freeAirDrop = Int("freeAirDrop", 0) == 1;
        spendUserSaleOff = Int("SpendUserSaleOff", 1) > 0;
        pushLocal = Int("PushLocal", 1) > 0;
        adsSwitch = Int("AdsSwitch", 1) > 0;
        adsInterstitial = Int("AdsInterstitial", 1) == 1;
        showEvent = Int("showEvent", 0) > 0;
        showTopUser = Int("showTopUser", 0) > 0;
        bossHunterEnable = Int("bossHunterEnable", 0) == 1;
        tutorialUpdateWeapon = Int("tutorialUpdateWeapon", 1) == 1;
        numbAdsInterstitial = Math.Max(1, Int("NumbAdsInterstitial", 3));
        numbAdsAdmob = Int("NumbAdsAdmob", 5);
        numbAdsSecondNetwork = Int("NumbAdsSecondNetwork", 2);
        endlessIntermission = Int("endlessIntermission", 10);
        heroUnlockZone = Text("heroUnlockZone", "");
        weaponUnlockZone = Text("weaponUnlockZone", "");
        SetHeroWeaponLockData();

        int Int(string key, int standard)
        {
            if (answer is null) return Prefs.GetInt(key, standard);
            if (!int.TryParse(answer.GetValueOrDefault(key), CultureInfo.InvariantCulture, out int value)) value = standard;
            Prefs.SetInt(key, value);
            return value;
        }

        float Float(string key, float standard)
        {
            if (answer is null) return Prefs.GetFloat(key, standard);
            const NumberStyles Style = NumberStyles.Float;
            if (!float.TryParse(answer.GetValueOrDefault(key), Style, CultureInfo.InvariantCulture, out float value)) value = standard;
            Prefs.SetFloat(key, value);
            return value;
        }

        string Text(string key, string standard)
        {
            if (answer != null) Prefs.SetText(key, answer.GetValueOrDefault(key) is { Length: > 0 } value ? value : standard);
            return Prefs.GetText(key, standard);
        }
    }

    /// <summary>
    /// Puts the VIP's packs on sale for his own days in August, a fifth cheaper; on all others the sale is off. The operator's settings
    /// decide in the game: who has no service for them can call this at the start.
    /// </summary>
    public void checkEvent() => vipPackSaleOff = Clock.Now is { Month: 8, Day: 22 or 23 } ? 20 : 0;

    void ReadSpins(string text)
    {
        listNumbLuckySpinByZone.Clear();
        foreach (var part in text.Split('#'))
            if (int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out int spins)) listNumbLuckySpinByZone.Add(spins);
            else Log.Line($"NumbLuckySpinByZone: \"{part}\" is no number and left out");
    }

    public void SetHeroWeaponLockData()
    {
        if (heroUnlockZone == "") heroUnlockZone = GameConstant.heroUnlockZone;
        if (weaponUnlockZone == "") weaponUnlockZone = GameConstant.weaponUnlockZone;
        ReadZones(heroUnlockZone, listHeroUnlock);
        ReadZones(weaponUnlockZone, listWeaponUnlock);
    }

    /// <summary>Reads ids and their zones from a text like "1#1;2#2". An entry of another shape is left out.</summary>
    static void ReadZones(string text, Dictionary<int, int> into)
    {
        into.Clear();
        foreach (var entry in text.Split(';'))
            if (entry.Split('#') is [var id, var zone]
                && int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out int key)
                && int.TryParse(zone, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)) into[key] = value;
    }
}
