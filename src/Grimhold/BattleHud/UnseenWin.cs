namespace Grimhold;

/// <summary>The program was closed while the last enemy of a stage still fell.</summary>
sealed class UnseenWin : StartStep
{
    public override void Run() => StageWin.Settle();
}
