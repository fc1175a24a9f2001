namespace Grimhold;

/// <summary>
/// A hero who leaves a box wherever an enemy falls by his hand. For his skill all of them open, and out come dolls that fight for him.
/// </summary>
public class MainHeroJoker : MainHeroIngameController
{
    const int MostBoxes = 10;
    const float Nearest = -1.5f, Farthest = 6.5f, Highest = 0.6f; // who falls farther up leaves his box there

    public ClownBoxControl clownBox;

    [NotCopied] public readonly List<ClownBoxControl> listClownBox = [];
    /// <summary>The label with the number of boxes, on the button of his first skill.</summary>
    [NotCopied] public Label? lblNumbBox { get; set { field = value; ShowBoxes(); } }

    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        HearOfKills();
        Run(SpawnClownBoxStartGame());
    }

    // ---------------------------------------------------------------- boxes

    /// <summary>Leaves boxes on the street when the battle begins: one for each of his evolutions.</summary>
    IEnumerator<Wait> SpawnClownBoxStartGame()
    {
        yield return Wait.Seconds(0.5f);
        for (int i = 0; i < CurHero!.evolutionLevel; i++)
        {
            Put(new(Rand.Range(-2.5f, 2.5f), Rand.Range(-1, Highest)));
            yield return Wait.Seconds(0.2f);
        }
    }

    protected override void OnEnemyKill(int heroID, Enemy enemy)
    {
        if (EnemyWaveManager.Instance is { IsLeaderless: true }) return; // the battle is over, and the street clears
        var place = enemy.Node.WorldPosition;
        if (heroID != CurHero!.charID || place.Y is <= Nearest or >= Farthest || listClownBox.Count >= MostBoxes) return;
        Put(place with { Y = Math.Min(place.Y, Highest) });
    }

    /// <summary>Looks for room in wider and wider rings.</summary>
    Vector2? FreePlaceNear(Vector2 wanted)
    {
        const float BetweenRings = 0.3f, Widest = 6;
        const int Directions = 12;
        if (IsFree(wanted)) return wanted;
        for (float radius = BetweenRings; radius < Widest; radius += BetweenRings)
            for (int i = 0; i < Directions; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / Directions);
                var place = wanted + new Vector2(cos, sin) * radius;
                if (place.Y is > Nearest and <= Highest && Math.Abs(place.X) < Street.OutermostAt(place.Y) && IsFree(place)) return place;
            }
        return null;
    }

    /// <summary>Tells whether there is room for a box: side by side they would fence the horde in.</summary>
    bool IsFree(Vector2 place)
    {
        foreach (var box in listClownBox)
            if (Math.Abs(box.Node.X - place.X) < 0.9f && Math.Abs(box.Node.Y - place.Y) < 0.6f) return false;
        return true;
    }

    /// <summary>Leaves a box at the free place nearest to the wanted one.</summary>
    void Put(Vector2 wanted)
    {
        if (Pool.Find("IngameItems") is not { } pool || FreePlaceNear(wanted) is not { } place) return;
        var box = pool.Take(clownBox, place);
        box._mainHero = this;
        listClownBox.Add(box);
        ShowBoxes();
    }

    public void RemoveClownBox(ClownBoxControl box)
    {
        listClownBox.Remove(box);
        ShowBoxes();
    }

    void ShowBoxes()
    {
        if (lblNumbBox.OrNull() is { } label) label.Text = $"{listClownBox.Count}/{MostBoxes}";
    }

    // ---------------------------------------------------------------- dolls

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        if (skill.skillID != 1 || byHand && !HasBoxes()) return false;
        PlaySkill(SpawnClownBox, "hero_pip_jinglebox");
        return true;
    }

    /// <summary>Tells whether there is a box to open. If not, their number says so: the skill would only have to cool down.</summary>
    bool HasBoxes()
    {
        if (listClownBox.Count > 0) return true;
        lblNumbBox.OrNull()?.Node.PunchScale(0.4f, 0.4f);
        return false;
    }

    /// <summary>Opens the boxes. With his second skill each one also strengthens him for a while.</summary>
    void SpawnClownBox()
    {
        if (listClownBox.Count == 0) return;
        foreach (var box in listClownBox) box.SpawnClown(CurHero!);
        if (HasSecondSkill)
            TakeBuff(new()
            {
                skillID = SecondSkill.skillID,
                prefabPath = "Glee",
                Kind = SkillKind.Active,
                level = 1,
                duaration = SecondSkill.GetSkillDuration(),
                inreaseDamage = SecondSkill.GetSkillDamage() * listClownBox.Count
            }, CurHero);
        listClownBox.Clear();
        ShowBoxes();
    }
}
