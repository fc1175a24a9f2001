namespace Grimhold;

/// <summary>A flag that strengthens every enemy who walks past it.</summary>
public sealed class DeathFlagSkillControl : Component
{
    const int DeathFlag = 6;

    protected override void OnContact(Collider other)
    {
        if (other.Node.Tag == Tag.Enemy && other.Node.Get<Enemy>() is { blood: > 0 } enemy
            && GamePlaySourceManager.GetInstance().zombieSkillsAssetData.GetSkillWithID(DeathFlag) is { } skill)
            enemy.GetBuffFromSkill(skill);
    }
}
