namespace Grimhold;

/// <summary>A secret event deals as many cards as the table has places.</summary>
sealed class SecretBoardRule : ContentRule
{
    public override void Check(ContentCheck check)
    {
        foreach (var value in DefinitionFile.All.SelectMany(file => file.Values))
            if (value.Content is SecretEventModel e
                && e.numbNormalSlot + e.numbMediumSlot + e.numbHardSlot + e.numbSuperHardSlot + e.numbGrandPrizeSlot != SecretEventManager.BoardSize)
            {
                var fault = value.Fault($"the slots must add up to {SecretEventManager.BoardSize}");
                check.Fault(fault.File, fault.Line, fault.Text);
            }
    }
}
