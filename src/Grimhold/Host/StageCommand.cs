using System.Globalization;

namespace Grimhold;

/// <summary>
/// Goes straight into a battle, for scripts and tests: "3 7 nightmare 1:20:2 5 ally2:10" is stage 7 of zone 3 with hero 1 at
/// level 20 and evolution 2, hero 5, and ally 2 at level 10. The player has come so far and owns them; the squad stands on the wall.
/// A hero may bring a new weapon and pet: "1:20:2:9:3" has weapon 9 and pet 3. "cannon3:10" is machine 3 at level 10; machines
/// that a squad does not name stay away.
/// </summary>
sealed class StageCommand()
    : ScriptCommand("stage",
        "1 7 [nightmare] [HERO:LEVEL:EVOLUTION:WEAPON:PET]... [allyID:LEVEL:EVOLUTION]... [cannonID:LEVEL]...   "
            + "fight; 0 1 is the opening battle, 0 2 12 tries out hero 12")
{
    public override bool BeginsGame => true;

    public override Func<bool> Run(string text)
    {
        GameHost.Boot();
        SceneLoad? load = null; // one that is on its way comes first
        return () => (load ??= Start(text)) is { IsDone: true };
    }

    /// <summary>Begins a battle. Throws a FormatException for what there is not. None while another scene is on its way.</summary>
    public static SceneLoad? Start(string text)
    {
        var ((zone, stage), words) = Read(text);
        Game.campaignPlayMode = words.Remove("nightmare") ? CampaignPlayMode.Nightmare : CampaignPlayMode.Normal;
        Game.gamePlayType = GamePlayType.Campain;
        Reach(zone, stage);
        if (zone == 0 && words is [var tried])
        {
            Game.trialTestHero = Number(tried);
            words.Clear();
        }
        LineUp(words);
        if (zone > 0) return Scenes.Switch(Game.GetGameplaySceneName());
        return Scenes.Switch(stage == 2 ? "TrialScene" : GameDataManager.TutorialScene);
    }

    /// <summary>Reads the stage with which the text begins, and the words after it.</summary>
    public static (StagePlace Place, List<string> Words) Read(string text) => Words(text) is [var zone, var stage, .. var rest]
        ? (new(Number(zone), Number(stage)), [.. rest])
        : throw new FormatException("say zone and stage: 1 7");

    /// <summary>Wins all stages up to one. Who is further already stays there.</summary>
    public static void WinUpTo(StagePlace last, int stars = 3)
    {
        if (StagePlace.Cleared.Index >= last.Index) return;
        PassedTime.GetInstance().BeginAt(Clock.Now); // a script may have set the clock back for him
        (Player.zoneID, Player.stageID) = last.stageID < StagePlace.ZoneStages ? last : new(last.zoneID + 1, 0);
        Player.gift7day = LoginCalendar.Gifts.Count; // the calendar would open on each day
        foreach (var known in Game._listLevelSave.listLevelSaveModel)
            if (known.zoneID > 0 && new StagePlace(known.zoneID, known.id).Index <= last.Index)
                GameStageManager.GetInstance().SaveGameStage(new() { zoneID = known.zoneID, stageID = known.id, numbStar = stars });
    }

    static void Reach(int zone, int stage)
    {
        if (zone == 0) return;
        Game.curLevelSelect = Game._listLevelSave.GetLevel(zone, stage) ?? throw new FormatException($"there is no stage {zone} {stage}");
        WinUpTo(new(zone, stage - 1));
        Player.Tutorial = Math.Max(Player.Tutorial, (int)TutorialStep.WeaponWorn);
        Hook.ForEach<DueLesson>(lesson => lesson.IsLearnt = true);
        GameStageManager.GetInstance().UnlockStage(zone, stage);
    }

    /// <summary>Lets the player own a squad, which stands on the wall, and saves all of it.</summary>
    public static void LineUp(List<string> squad)
    {
        if (Profile.listMainHeroesDB.Count == 0) GameItemManager.GetInstance().UnlockMainHero(1, 1);
        Save.SavePlayerData();
        if (squad.Count == 0) return;
        List<int> heroes = [], allies = [];
        CannonManager.GetInstance().LockAll();
        foreach (var who in squad)
        {
            string kind = Array.Find(["ally", "cannon"], who.StartsWith) ?? "";
            var values = who[kind.Length..].Split(':');
            int id = Number(values[0]), level = values.Length > 1 ? Number(values[1]) : 1,
                evolution = values.Length > 2 ? Number(values[2]) : 1;
            if (kind == "ally") allies.Add(Ally(id, level, evolution));
            else if (kind == "cannon") Cannon(id, level);
            else
            {
                heroes.Add(Hero(id, level, evolution));
                if (values.Length > 3) Arm(id, Number(values[3]), level);
                if (values.Length > 4) GivePet(id, Number(values[4]));
            }
        }
        var castle = CastleManager.GetInstance();
        var row = castle.curCastleDBModel;
        row.mainHero1 = At(heroes, 0);
        row.mainHero2 = At(heroes, 1);
        row.mainHero3 = At(heroes, 2);
        row.mainHero4 = At(heroes, 3);
        row.leftHero1 = At(allies, 0);
        row.rightHero1 = At(allies, 1);
        row.leftHero2 = At(allies, 2);
        row.rightHero2 = At(allies, 3);
        castle.UpdateCastle(row);
        castle.ReadAllies();
        foreach (var hero in Profile.listMainHeroesDB.Values) Save.SaveMainHeroes(hero);
        Greetings.GetInstance().Forgo();

        static int At(List<int> ids, int place) => place < ids.Count ? ids[place] : 0;
    }

    static int Hero(int id, int level, int evolution)
    {
        if (Game.GetMainHeroWithId(id) is null) throw new FormatException($"there is no hero {id}");
        GameItemManager.GetInstance().UnlockMainHero(id, evolution);
        var row = Profile.listMainHeroesDB[id];
        (row.level, row.evolutionLevel) = (level, evolution);
        return id;
    }

    static void Arm(int hero, int weapon, int level)
    {
        if (Game.GetItemWithId(weapon) is not { itemType: ItemType.Weapon } definition)
            throw new FormatException($"there is no weapon {weapon}");
        Equipment.Wear(Profile.GetMainHeroWithId(hero)!, Profile.AddNewItems(definition, 1, level)._itemModel!);
    }

    static void GivePet(int hero, int petID)
    {
        if (PetManager.GetInstance().GetPetDatawithID(petID) is null) throw new FormatException($"there is no pet {petID}");
        var pet = PetManager.GetInstance().AddNewPet(petID, 1, 1).petDBModel;
        Profile.listMainHeroesDB[hero].petID = pet.counterID;
        pet.heroOwnerID = hero;
        Db.Save(pet);
    }

    static int Ally(int id, int level, int evolution)
    {
        var gift = new Reward(BonusItems.BonusItemType.AllyHero, id, 1, evolution);
        if (gift.Fault() is { } fault) throw new FormatException(fault);
        var known = Profile.listSupportCharacter.listCharacters;
        if (!known.Exists(a => a.charID == id)) GameItemManager.GetInstance().Grant(gift, CurrencySource.Other);
        var ally = known.Find(a => a.charID == id)!;
        var row = Profile.listAllyHeroesDB[ally.index];
        (row.level, row.evolutionLevel) = (level, evolution);
        Db.Save(row);
        return ally.index;
    }

    static void Cannon(int id, int level)
    {
        var cannons = CannonManager.GetInstance();
        var cannon = cannons.GetCannonWithID(id) ?? throw new FormatException($"there is no cannon {id}");
        cannons.UnlockCannon(cannon);
        var row = cannons.listCannonDBModel.Find(row => row.id == id)!;
        row.level = level;
        Db.Save(row);
    }

    static int Number(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number
            : throw new FormatException($"\"{text}\" is no number");
}
