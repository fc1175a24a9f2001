namespace Grimhold;

/// <summary>
/// Of the battle items those stay at hand that fit best: what the player has before what he would have to pay, and first of all what
/// mends the wall while it is in need. Each keeps its place until it was used and the player has another: whoever presses there again
/// shall not pay for something else.
/// </summary>
public sealed class ItemEdge : CalmEdge
{
    /// <summary>Seconds for which an item that was used is still seen to cool down.</summary>
    const float Lingers = 3;
    /// <summary>The percent of its health below which the wall is in need.</summary>
    const float InNeed = 50;

    const int Useless = 0, ForSale = 1, Owned = 2, Urgent = 3;

    protected override void Choose(List<Node> controls, List<Node> staying)
    {
        staying.RemoveAll(control => !control.IsOn);
        while (staying.Count < few && Best(controls, staying) is { } one) staying.Add(one);
        if (Pointer.Held || Game.onTutorial || Best(controls, staying) is not { } next || WorthOf(next) < Owned) return;
        int least = staying.Count - 1;
        for (int i = least - 1; i >= 0; i--)
            if (WorthOf(staying[i]) < WorthOf(staying[least])) least = i;
        if (WorthOf(next) == Urgent || staying[least].Get<SkillControl>() is { counterTime: > 0, SinceUse: > Lingers })
            staying[least] = next;
    }

    static Node? Best(List<Node> controls, List<Node> staying)
    {
        Node? best = null;
        foreach (var control in controls)
            if (control.IsOn && !staying.Contains(control) && (best is null || WorthOf(control) > WorthOf(best))) best = control;
        return best;
    }

    static int WorthOf(Node control) => control.Get<SkillControl>() switch
    {
        not { canUsedSkill: true } => Useless,
        { skillID: InGameSkillManager.Heal } when Castle?.GetBloodPecent() is > 0 and < InNeed => Urgent,
        { _skillItemDBModel.numb: > 0 } => Owned,
        _ => ForSale
    };
}
