namespace Grimhold;

/// <summary>The bosses of the hunt, how far the player has come with each, and which of them he fights next.</summary>
public sealed class BossHunterManager : Store<BossHunterManager>
{
    public const string LairScene = "BossScene", BattleScene = "BossHunterScene";
    public const int MostStars = 9;
    const int Redraws = 3;

    public readonly List<SkillModel> skillList = Definitions.Get<List<SkillModel>>("ListSkill");
    public readonly List<BossHunterModel> listBossModel = Definitions.Get<ListBossModel>().listBossModel.ConvertAll(boss => boss.Copy());

    /// <summary>The boss who is fought next. His curLevel is the star level.</summary>
    public BossHunterModel curBossHunter = null!;

    readonly List<BossHunterDetailModel> listBossHunterDetailModel = [];
    readonly List<BossHunterDBModel> listBossHunterDBModel = [];

    protected override void Load()
    {
        listBossHunterDetailModel.AddRange(Db.Table<BossHunterDetailModel>());
        listBossHunterDBModel.AddRange(Db.Table<BossHunterDBModel>());
        foreach (var boss in listBossModel)
        {
            if (!listBossHunterDetailModel.Exists(row => row.bossId == boss.bossID))
                Add(listBossHunterDetailModel, new() { bossId = boss.bossID, star = 1 });
            ChooseHighest(boss);
        }
        curBossHunter = listBossModel[0];
    }

    static T Add<T>(List<T> rows, T row) where T : class, new()
    {
        rows.Add(row);
        Db.Save(row);
        return row;
    }

    // ---------------------------------------------------------------- records

    /// <summary>
    /// The row of a boss. Its star is the highest level that may be played; after the last one it is one more than there are.
    /// </summary>
    public BossHunterDetailModel GetBossDetailWithID(int bossID) => listBossHunterDetailModel.Find(row => row.bossId == bossID)!;

    /// <summary>The row with wins and losses at a star level. It is made when it is first asked for.</summary>
    public BossHunterDBModel GetBossHunterDBModel(int bossID, int bossStar) =>
        listBossHunterDBModel.Find(row => row.bossID == bossID && row.star == bossStar)
        ?? Add(listBossHunterDBModel,
            new() { id = listBossHunterDBModel.Select(row => row.id).DefaultIfEmpty().Max() + 1, bossID = bossID, star = bossStar });

    public BossHunterDBModel RecordOf(BossHunterModel boss) => GetBossHunterDBModel(boss.bossID, boss.curLevel);

    /// <summary>Counts a fight. Only a win at the highest level opens the next.</summary>
    public void CountFight(BossHunterModel boss, bool isWon)
    {
        var record = RecordOf(boss);
        record.numbPlay++;
        if (isWon) record.win++;
        else record.lose++;
        Db.Save(record);
        Save.SaveGameStats();
        var detail = GetBossDetailWithID(boss.bossID);
        if (!isWon || boss.curLevel < detail.star) return;
        detail.star++;
        Db.Save(detail);
    }

    // ---------------------------------------------------------------- choosing

    public static int StarsOf(BossHunterModel boss) => Math.Min(MostStars, boss.listBossModel.Count);

    public static void Choose(BossHunterModel boss, int level) => boss.curLevel = Math.Clamp(level, 1, StarsOf(boss));

    public void ChooseHighest(BossHunterModel boss) => Choose(boss, GetBossDetailWithID(boss.bossID).star);

    public static bool IsOpen(BossHunterModel boss) => boss.unlock && StagePlace.Cleared.Index >= boss.levelRequest;

    public bool CanPlay(BossHunterModel boss) => IsOpen(boss) && boss.curLevel <= GetBossDetailWithID(boss.bossID).star;

    /// <summary>Draws the skills that a boss brings to this battle: seldom one twice.</summary>
    public void DrawSkills(BossHunterModel boss)
    {
        boss.skillList.Clear();
        while (boss.skillList.Count < boss.Tier.numbSkill)
        {
            var skill = Rand.Of(skillList);
            for (int i = 0; i < Redraws && boss.skillList.Contains(skill); i++) skill = Rand.Of(skillList);
            boss.skillList.Add(skill);
        }
    }
}
