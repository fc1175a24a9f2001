namespace Grimhold;

/// <summary>The places at which the features of the home screen open.</summary>
[DataFile("FeatureLock")]
public class FeatureLockData
{
    public List<Lock> listFeatureLock = [];

    public static Lock Of(string feature) =>
        Definitions.Get<FeatureLockData>().listFeatureLock.Find(known => known.name == feature)
            ?? throw new ArgumentException($"there is no feature \"{feature}\"");

    public enum LockType { Level, Star }

    public class Lock
    {
        public string name = "";
        public LockType lockType;
        public int zoneID = 1, stageID = 1;
        public int starUnlock = 1;
        public HomeTab homeTab = HomeTab.Nothing;

        /// <summary>Tells whether the feature is still shut, since the player has not come so far or has too few stars.</summary>
        public bool IsLocked => lockType switch
        {
            LockType.Star => GameStageManager.GetInstance().GetTotalStar() < starUnlock,
            _ => StagePlace.Cleared.CompareTo(Opening) < 0
        };

        /// <summary>The stage at which the feature opens, if a place opens it. The endless mode's can be tuned from outside.</summary>
        public StagePlace Opening => homeTab == HomeTab.Endless
            ? new(Remote.endlessZoneID, Remote.endlessStageID)
            : new(zoneID, stageID);

        /// <summary>What opens the feature, in words for the player.</summary>
        public string Condition => lockType == LockType.Star
            ? Texts.Format("alert_star_unlock", starUnlock)
            : Texts.Format("level_unlock", Opening.Index);

        /// <summary>What opens the feature in a few letters for a button, such as "Stage 65".</summary>
        public string ShortCondition => lockType == LockType.Star ? $"{starUnlock} ★" : Texts.Format("stage_number", Opening.Index);
    }
}

public enum HomeTab { Heroes, Craft, Fight, Shop, Upgrade, Endless, Nothing }
