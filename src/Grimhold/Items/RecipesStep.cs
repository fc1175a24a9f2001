namespace Grimhold;

/// <summary>Reads the recipes at the start, so that no screen has to wait for them.</summary>
sealed class RecipesStep : StartStep
{
    public override void Run() => CraftManager.GetInstance();
}
