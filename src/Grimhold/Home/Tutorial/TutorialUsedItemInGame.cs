namespace Grimhold;

/// <summary>Battle items, when the wall is in need: one that mends it, then one that calls for help.</summary>
public sealed class TutorialUsedItemInGame : Lesson
{
    const int Medkit = 2, Radio = 3;

    bool hasMended, hasCalled;

    protected override void OnStarted()
    {
        base.OnStarted();
        foreach (var items in Hud?.listItemObj ?? []) items.IsOn = true;
    }

    protected override Tip? Next() => hasCalled ? null : hasMended ? Press("tutorial_item_ingame2", Item(Radio)) : Press("tutorial_item_ingame1", Item(Medkit));

    static Node? Item(int skillID) => Scene.All<SkillControl>().Find(item => item.skillID == skillID && item is { canUsedSkill: true, _skillItemDBModel.numb: > 0 })?.Node;

    /// <summary>The first one counts: whoever leaves now keeps the items.</summary>
    protected override void OnPressed()
    {
        (hasMended, hasCalled) = (true, hasMended);
        if (!hasCalled) OnOver();
    }

    protected override void OnOver()
    {
        Battle?.SetTimeScale(1);
        TutorialChain.Reach(TutorialStep.BattleItems);
    }
}
