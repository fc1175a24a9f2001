namespace Grimhold;

/// <summary>A check of the content: a secret event deals as many cards as the table has places.</summary>
sealed class SecretBoardRule : RecordRule
{
    protected override string? FaultOf(DefinitionFile.Value value) =>
        value.Content is SecretEventModel e
            && e.numbNormalSlot + e.numbMediumSlot + e.numbHardSlot + e.numbSuperHardSlot + e.numbGrandPrizeSlot
                != SecretEventManager.BoardSize
            ? $"the slots must add up to {SecretEventManager.BoardSize}"
            : null;
}
