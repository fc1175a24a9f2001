namespace Grimhold;

/// <summary>The lesson on battle items, when the wall is in need: one that mends it, then one that calls for help.</summary>
public sealed class TutorialUsedItemInGame : Lesson
{
    const int Medkit = 2, Radio = 3;

    bool hasMended, hasCalled;

    protected override void OnStarted()
    {
        base.OnStarted();
        foreach (var items in Hud?.listItemObj ?? []) items.IsOn = true;
    }

    protected override Tip? Next() => hasCalled ? null
        : Press(hasMended ? "tutorial_item_ingame2" : "tutorial_item_ingame1", Item is { } item ? BattleDrawer.WayTo(item) : null);

    /// <summary>The button of the item that is to be used now.</summary>
    Node? Item =>
        InGameSkillManager.GetInstance()?.listSkill.Find(item =>
            item.skillID == (hasMended ? Radio : Medkit) && item is { canUsedSkill: true, _skillItemDBModel.numb: > 0 })?.Node;

    /// <summary>Counts the lesson as learnt with the first item: whoever leaves now keeps the items.</summary>
    protected override void OnPressed()
    {
        if (Item is { IsActive: false }) return; // it was the drawer's arrow
        hasCalled = hasMended;
        hasMended = true;
        if (!hasCalled) OnOver();
    }

    protected override void OnOver()
    {
        Battle?.SetTimeScale(1);
        TutorialChain.Reach(TutorialStep.BattleItems);
    }
}
