namespace Grimhold;

/// <summary>The five missions of Halloween and their prize.</summary>
[DataFile("ZombieDailyEvent")]
public class ZombieDailyEventData
{
    public string startDate = "", endDate = "";
    public List<Mission> listEventData = [];
    public List<LevelBonusItemModel> listPrizeModel = [];

    public enum MissionType { KillEnemy, KillBoss, WinLevel, IdleKm, ItemCollect }

    public class Mission
    {
        public int id;

        /// <summary>What the mission asks for, in words around the number.</summary>
        [Names("term")] public string name = "";
        public MissionType dailyEventType;
        public int eventValue;
    }
}
