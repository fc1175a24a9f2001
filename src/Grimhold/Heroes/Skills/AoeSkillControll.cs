namespace Grimhold;

/// <summary>A ring that lies where it was aimed, and half a second later strikes all who are in it then.</summary>
public sealed class AoeSkillControll : Component
{
    const float LargestArea = 8, WindUp = 0.5f, Fading = 0.5f;

    /// <summary>What is seen before the strike, and after it.</summary>
    public Node redCycle, aoeSkill;

    public void ShowAoeSkillData(HeroDataModel strength) => Run(Strike(strength));

    IEnumerator<Wait> Strike(HeroDataModel strength)
    {
        float range = Math.Min(strength.atkRange, LargestArea);
        Node.Scale = new(range);
        yield return Wait.Seconds(WindUp);
        redCycle.IsOn = false;
        aoeSkill.IsOn = true;
        AreaHit.Strike(Node.WorldPosition, range, strength);
        Node.Destroy(after: Fading);
    }
}
