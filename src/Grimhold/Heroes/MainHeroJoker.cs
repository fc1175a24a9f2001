/*
 * Keeps a list of boxes on the street and turns them into dolls. Boxes enter through Put, some
 * when the hero is set and others where his kills fall. They go out singly through RemoveClownBox,
 * or together when Cast lets SpawnClown open them. The list's count limits the boxes from kills,
 * appears on the label and scales the buff, so whoever changes the list must call ShowBoxes
 * afterwards.
 */
namespace Grimhold;

/// Leaves a box wherever an enemy falls by his hand. For his skill all of them open, and out come dolls that fight for him.
public class MainHeroJoker : MainHeroIngameController
{
    const int MostBoxes = 10;
    const float Nearest = -1.5f, Farthest = 6.5f;

    public ClownBoxControl clownBox;
    public ClownCloneControl clownClone;
    /// A box opens.
    public Node spawnClone;

    [NotCopied] public readonly List<ClownBoxControl> listClownBox = [];
    /// On the button of his first skill.
    [NotCopied] public Label? lblNumbBox { get; set { field = value; ShowBoxes(); } }

    SkillModel Surprise => CurHero!.skillList[1];
    /// Dolls burst, and open boxes strengthen him.
    bool HasSurprise => CurHero!.evolutionLevel >= Surprise.characterEvolution;

    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        if (gamePlayType is GamePlayType.Campain or GamePlayType.EndLess) HearOfKills();
        Run(SpawnClownBoxStartGame());
    }

    // ---------------------------------------------------------------- boxes

    /// One for each of his evolutions.
    IEnumerator<Wait> SpawnClownBoxStartGame()
    {
        yield return Wait.Seconds(0.5f);
        // At evolution level 3 the boxes come after 0.5, 0.7 and 0.9 seconds; at level 0 none
        // come.
        for (int i = 0; i < CurHero!.evolutionLevel; i++)
        {
            Put(new(Rand.Range(-2.5f, 2.5f), Rand.Range(-1f, 4f)));
            yield return Wait.Seconds(0.2f);
        }
    }

    protected override void OnEnemyKill(int heroID, Enemy enemy)
    {
        var place = enemy.Node.WorldPosition;
        // Both bounds are exclusive, and a kill can leave at most the tenth box; Put itself checks
        // no limit.
        if (heroID == CurHero!.charID && place.Y is > Nearest and < Farthest && listClownBox.Count < MostBoxes) Put(place);
    }

    void Put(Vector2 place)
    {
        // Without the pool nothing is listed, so the count stays as it was.
        if (Pool.Find("IngameItems") is not { } pool) return;
        var box = pool.Take(clownBox, place);
        box.owner = this;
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
        if (skill.skillID != 1) return false;
        PlaySkill(() => SpawnClown(skill), "hero_pip_jinglebox");
        return true;
    }

    void SpawnClown(SkillModel skill)
    {
        if (listClownBox.Count == 0) return;
        var doll = ClownCloneControl.ModelOf(CurHero!, skill);
        foreach (var box in listClownBox) box.SpawnClown(clownClone, doll, spawnClone);
        // The buff counts the boxes, so it must come before Clear: skill damage 5 with 4 boxes
        // gives 20.
        if (HasSurprise)
            TakeBuff(new()
            {
                skillID = Surprise.skillID, spritePath = Surprise.spritePath, prefabPath = "HeroStrengthened", Kind = SkillKind.Active, level = 1,
                duaration = Surprise.GetSkillDuration(), inreaseDamage = (float)Surprise.GetSkillDamage() * listClownBox.Count
            }, CurHero);
        // Clearing waits until the loop is over, since changing the list inside foreach would
        // throw.
        listClownBox.Clear();
        ShowBoxes();
    }
}
