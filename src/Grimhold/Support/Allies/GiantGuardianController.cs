namespace Grimhold;

/// <summary>An ally whose lightning jumps from one enemy to the next; her skill is a beam that the player may aim.</summary>
public sealed class GiantGuardianController : SupportHeroInGameController
{
    const int Struck = 4;

    public AlliesSkillLineControl skillLineControl;

    protected override BulletPlayerNormal? ShootAt(Enemy enemy)
    {
        var from = bulletStartPos.WorldPosition;
        Pool.Find("Bullet")?.Take(bulletPrefab, from).Get<GiantGuardianLighting>()?.Init(from, _heroDataModel, enemy, Struck, 100);
        return null;
    }

    protected override void Cast(SkillModel skill, bool byHand)
    {
        skillLineControl.Node.IsOn = true;
        skillLineControl.SetSkillData(StrengthOf(skill), this);
        if (!byHand) skillLineControl.FireAtTarget();
    }
}
