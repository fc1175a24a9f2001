namespace Grimhold;

/// <summary>A strike over the whole street. Its marker shows while the player holds the button; then ten blows fall by chance.</summary>
public sealed class SkillIngameController : Component
{
    const int Strikes = 10;
    const float Between = 0.2f, Reach = 1;
    const float LeastDamage = 200, CritChance = 0.2f, CritAdds = 2;

    public Node skillAoeAllScene;
    /// <summary>The node whose children are the places where a blow may fall.</summary>
    public Node aoeAllPos;
    /// <summary>The template of one blow.</summary>
    public Node skillAoe1;

    readonly List<Collider> around = [];

    public void UsedSkillAoeAllScene(Action letGo) => Run(ShowMarker(letGo));

    IEnumerator<Wait> ShowMarker(Action letGo)
    {
        skillAoeAllScene.IsOn = true;
        while (Pointer.Held) yield return Wait.Frame;
        skillAoeAllScene.IsOn = false;
        letGo();
    }

    /// <param name="damage">Of each blow, by the hero's skill.</param>
    public void Strike(double damage) => Run(StrikeAllOver(Math.Max(damage, LeastDamage)));

    IEnumerator<Wait> StrikeAllOver(double damage)
    {
        for (int i = 0; i < Strikes; i++)
        {
            yield return Wait.Seconds(Between);
            var at = aoeAllPos.Child(Rand.Range(0, aoeAllPos.ChildCount)).WorldPosition;
            Pool.Find("VFXPool")?.Take(skillAoe1, at);
            foreach (var other in Area.Circle(at, Reach, Layer.Enemy, around))
                other.Get<Enemy>()?.OnHitDamage(damage, CritChance, CritAdds);
        }
        Node.Destroy();
    }
}
