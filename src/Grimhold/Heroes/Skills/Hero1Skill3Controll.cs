namespace Grimhold;

/// <summary>An area with strokes that go over the street one beside the other.</summary>
public class Hero1Skill3Controll : HeroSkillControll
{
    const float Begins = 0.5f, Lasts = 2;

    /// <summary>The areas that strike.</summary>
    public List<Node> listCollider2dSkill;

    Routine? sweep;

    public void ShowListCollider2dSkill(HeroDataModel strength)
    {
        SetHeroData(strength);
        Node.IsOn = true;
        Stop(sweep);
        sweep = Run(ShowCollider());
    }

    IEnumerator<Wait> ShowCollider()
    {
        Show(false);
        yield return Wait.Seconds(Begins);
        Show(true);
        yield return Wait.Seconds(Lasts);
        Show(false);
        Node.IsOn = false;
    }

    void Show(bool on)
    {
        foreach (var area in listCollider2dSkill) area.IsOn = on;
    }
}
