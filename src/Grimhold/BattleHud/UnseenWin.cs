namespace Grimhold;

/// <summary>Grants a stage that was won unseen: the program was closed while its last enemy still fell.</summary>
sealed class UnseenWin : StartStep
{
    public override void Run() => StageWin.Settle();
}
