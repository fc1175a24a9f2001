namespace Grimhold;

/// <summary>Grants what was bought and has not come yet.</summary>
sealed class PurchasesStep : StartStep
{
    /// <summary>Comes after the services and before all others, who may ask for what was bought.</summary>
    public override int Order => -9;

    public override void Run()
    {
        var store = IAPMoneyController.Instance(); // which finds out what has happened to its book
        // Until the first battle is over, each start begins the player anew.
        if (TutorialChain.Step > TutorialStep.NewPlayer) store.CatchUp();
    }
}
