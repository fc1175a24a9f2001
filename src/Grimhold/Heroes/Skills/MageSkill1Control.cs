namespace Grimhold;

/// <summary>A ring of hail. The player drags it to its place; there it strikes who is in it, and who walks into it.</summary>
public class MageSkill1Control : Component
{
    const float LargestArea = 8, Lasts = 4;

    /// <summary>What is shown while the ring is aimed, and then. As drawn both have a radius of one unit.</summary>
    public Node redCycle;
    public HeroSkillControll hail;

    bool isUsedSkill;

    public void SetAoeSkillData(HeroDataModel skillDataModel)
    {
        skillDataModel.atkRange = Math.Min(skillDataModel.atkRange, LargestArea);
        redCycle.Scale = hail.Node.Scale = new(skillDataModel.atkRange);
        hail.SetHeroData(skillDataModel);
        isUsedSkill = true;
        redCycle.IsOn = true;
        hail.Node.IsOn = false;
    }

    protected override void OnFrame()
    {
        if (!isUsedSkill) return;
        if (Pointer.Held) Node.WorldPosition = Pointer.World;
        else
        {
            Node.WorldPosition = MoveAOESkillControl.MeantBy(Node.WorldPosition);
            ShowAoeSkillData();
        }
    }

    public void ShowAoeSkillData()
    {
        isUsedSkill = false;
        redCycle.IsOn = false;
        hail.Node.IsOn = true;
        SoundManager.GetInstance().PlaySound("IceExplosion", 1);
        Node.Destroy(after: Lasts);
    }
}
