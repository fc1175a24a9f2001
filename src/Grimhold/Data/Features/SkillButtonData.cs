namespace Grimhold;

/// The battle items' buttons: when they open, what they cost.
[DataFile("SkillControl")]
public class SkillButtonData
{
    public List<Button> listSkill = [], listSkill2 = [], listBarrier = [];

    public Button Get(int skillID) => listSkill.Concat(listSkill2).Concat(listBarrier).First(b => b.skillID == skillID);

    public class Button
    {
        public int skillID;
        /// Stage number.
        public int levelUnlock;
        public int coinsPrice, gemPrize;
        /// Seconds until it is ready again.
        public float delayTime;
        public int startNumbAttack;
        public int barrierID;
    }
}
