namespace Grimhold;

/// Where the features of the home screen open.
[DataFile("FeatureLock")]
public class FeatureLockData
{
    public List<Lock> listFeatureLock = [];

    public enum LockType { Level, Star }

    public class Lock
    {
        public string name = "";
        public LockType lockType;
        public int zoneID = 1, stageID = 1;
        public int starUnlock = 1;
        public HomeTab homeTab = HomeTab.Nothing;
    }
}

public enum HomeTab { Heroes, Craft, Fight, Shop, Upgrade, Endless, Nothing }
