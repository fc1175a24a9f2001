namespace Grimhold;

/// <summary>The buttons of battle items: when each opens, and what it costs.</summary>
[DataFile("SkillControl")]
public class SkillButtonData
{
    public List<Button> listSkill = [], listSkill2 = [], listBarrier = [];

    public Button Get(int skillID) => listSkill.Concat(listSkill2).Concat(listBarrier).First(b => b.skillID == skillID);

    public class Button
    {
        public int skillID;
        /// <summary>The first stage in which the item can be used, counted through all zones.</summary>
        public int levelUnlock;
        public int coinsPrice, gemPrize;
        /// <summary>Seconds until the item can be used again.</summary>
        public float delayTime;
        public int startNumbAttack;
        public int barrierID;
    }
}
