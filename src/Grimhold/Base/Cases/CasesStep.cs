namespace Grimhold;

/// <summary>Reads the cases at the start, so that no screen has to wait for them.</summary>
sealed class CasesStep : StartStep
{
    public override void Run() => LootBoxManager.GetInstance();
}
