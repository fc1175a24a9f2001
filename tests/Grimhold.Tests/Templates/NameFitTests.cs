/*
 * Puts names from the game's data into the labels that show them and collects those that do not
 * fit. For each pair of template and label a copy is set up on a canvas of its own; then each
 * language and each name is tried in it and measured by `TextFit`. The faults are gathered over
 * all places and reported together, so one run shows the whole list.
 */
namespace Grimhold.Tests;

/// <summary>The content check knows only the sample text of each label. These get names from code, and have little room for them.</summary>
public class NameFitTests : GameTest
{
    static IEnumerable<string> Things => new[] { "GameItemsWeapon", "GameItemsArmor", "GameItemsArtifact", "GameItemsMaterial" }
        .SelectMany(file => Definitions.Get<ListItemModel>(file).listItemModel).Select(item => item.name);
    static IEnumerable<string> Heroes =>
        Game.GetListMainCharacter().listCharacters.Where(hero => !hero.isOldMaster).Select(hero => hero.name);
    static List<TreaSureModel> Cases => Definitions.Get<ListTreaSureModelSave>().listTreaSureModel;
    static IEnumerable<string> Boxes => Cases.Select(box => box.name);
    /// <summary>
    /// A key is named by the term of its reward, which need not be the box's own name.
    /// </summary>
    static IEnumerable<string> Keys => Cases.Select(box => new Reward(BonusItems.BonusItemType.Treasure, box.id, 1).Term);
    static List<EnemyModel> Enemies => Game.listEnemy.listEnemy;
    static IEnumerable<string> Bosses => Definitions.Get<ListBossModel>().listBossModel.Select(boss => boss.bossName);
    static IEnumerable<string> PointPacks =>
        PvpPackRule.PointPacks.Select(sold => ListIAPManager.GetInstance().GetInAppModelWithPackID(sold.packID)!.packName);

    [Fact]
    public void NamesFitInEveryLanguage()
    {
        (string Template, string Label, IEnumerable<string> Names)[] places =
        [
            ("HeroCell", "lblName", Heroes), ("CastleSlot", "lblName", Heroes), ("PopupBossInfo", "lblTitle", Bosses),
            ("DuelPointPack", "lblName", PointPacks),
            ("Newcomer", "lblName", Enemies.Select(enemy => enemy.name)),
            ("Newcomer", "lblDescription", Enemies.Select(enemy => enemy.description)),
            ("RecipeCell", "lblName", Things), ("Forge", "lblName", Things), ("LootBoxRow", "lblName", Boxes),
            ("GiftCell", "lblName", [.. Things, .. Keys]), ("GiftDay", "lblItemName", [.. Things, .. Keys]),
            ("ClaimedReward", "lblItemName", [.. Things, .. Keys]), ("LuckyPrize", "lblName", [.. Things, .. Heroes])
        ];
        var faults = new HashSet<string>();
        foreach (var (template, name, names) in places)
        {
            // A copy, since the label's term is overwritten again and again and the template must
            // stay as it is.
            var shown = Copying.Double(Templates.Get(template));
            // Hidden labels count as well. A label that was renamed in its template ends the test
            // here.
            var label = shown.GetAllBelow<Label>(inactive: true).First(label => label.Node.Name == name);
            Gallery.Still(shown);
            shown.SetParent(Scene.Add(Canvas.Make("canvas")), keepWorldPlace: false);
            // Several languages may share a folder of texts; one of them is enough, as the others
            // would show the same words.
            foreach (var language in TextFiles.Folders.DistinctBy(folder => folder.Value).Select(folder => folder.Key))
            {
                Texts.Language = language;
                foreach (var term in names)
                {
                    label.Term = term;
                    // The new text has to be laid out before it can be measured.
                    World.Now.EndFrame();
                    // A set, because names repeat among things and would report the same fault
                    // again.
                    faults.UnionWith(TextFit.Find(label.Node).Select(fault => $"{template}, {language}: \"{label.Text}\" {fault.What}"));
                }
            }
            // Removes the canvas together with the copy, so the next place starts without it.
            shown.Parent!.DestroyNow();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
