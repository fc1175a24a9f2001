namespace Grimhold;

/// <summary>
/// One fight of the boss event. What it earns is in the save from that moment on: leaving loses only the boss who still stands.
/// </summary>
public sealed class BossEventFight(int tier)
{
    public const string SceneName = "BossEventScene";

    const int Tenth = 10;
    public const int PointsForTheLast = 500;

    static readonly int[] bossID = [5, 10, 15, 20, 30, 35];

    public static List<BossTierModel> Tiers => Definitions.Get<BossEventAssetData>().bossEventModel.listTiger;
    public static bool IsUnlocked => StagePlace.Cleared.Index >= Remote.bossHuntLevelUnlock;
    public static string Condition => Texts.Format("level_unlock", Remote.bossHuntLevelUnlock);

    /// <summary>The tier that is fought, from 1.</summary>
    public int bossTiger { get; } = Math.Clamp(tier, 1, Tiers.Count);
    public BossTierModel Tier => Tiers[bossTiger - 1];

    /// <summary>How many bosses were felled.</summary>
    public int bossNumb { get; private set; }
    public double numbBossPoint { get; private set; }
    public double totalDMG { get; private set; }
    /// <summary>Tells whether a boss still stood at the end, for whom there are points in any case.</summary>
    public bool HasLast { get; private set; }
    /// <summary>The damage of the fight before this one in the same tier; known when it has ended.</summary>
    public double LastDamage { get; private set; }

    /// <summary>The enemy who comes after so many have fallen: they take turns.</summary>
    public static int BossOf(int felled) => bossID[felled % bossID.Length];

    /// <summary>Begins a fight. A ticket is taken with the change of scene that is accepted, and only then.</summary>
    public static bool Begin(int tier)
    {
        if (Main.IsChangingScene || !Wallet.Require(BossTickets.OfFight) || !Main.goToScecen(SceneName)) return false;
        Game.bossTier = tier;
        Game.gamePlayType = GamePlayType.Boss;
        return Wallet.TryPay(BossTickets.OfFight, CurrencySpendSource.BossTicket);
    }

    /// <summary>The health and damage of the boss who comes next. Every tenth is ten times as strong.</summary>
    public (double Blood, double Damage) NextBoss
    {
        get
        {
            int n = bossNumb + 1, times = n % Tenth == 0 ? Tenth : 1;
            return (Tier.baseBlood * Math.Pow(Tier.bloodFactor, n) * times, Tier.bossDamage * Math.Pow(Tier.bossDmgFactor, n) * times);
        }
    }

    public void Fell(Enemy boss)
    {
        bossNumb++;
        Earn(Tier.bossPoint, boss.startBlood);
    }

    /// <summary>Ends the fight. A boss who still stands counts by his wounds.</summary>
    public void End(Enemy? standing)
    {
        HasLast = standing is not null;
        if (standing is not null)
        {
            double dealt = Math.Max(0, standing.startBlood - standing.blood);
            Earn(Math.Floor(numbBossPoint + dealt / standing.startBlood * Tier.bossPoint) + PointsForTheLast - numbBossPoint, dealt);
        }
        LastDamage = BossDamageDBAssetData.GetBossDamage(bossTiger);
        BossDamageDBAssetData.SetBossDamage(totalDMG, bossTiger);
        BossEventServerControl.GetInstance().SendBossDMGToServer();
    }

    void Earn(double points, double damage)
    {
        numbBossPoint += points;
        totalDMG += damage;
        BossPointDBAssetData.AddBossPoint(points);
        BossEventServerAssetData.SetBossEventDamage(BossEventServerAssetData.GetBossEventTotalDMG() + damage);
    }
}
