namespace Grimhold;

/// <summary>Dresses an enemy anew for each life, so that a crowd is no row of twins.</summary>
public sealed class ZombieBaseSkeletonManager : Component
{
    sealed class Crowd : Store<Crowd>
    {
        public int lives;
    }

    public Figure skeletonAnimation;
    /// <summary>The skins of the figure, which take turns. One that it lacks shows the usual looks.</summary>
    public string[] listAttackSpin = [];

    protected override void OnEnabled() => skeletonAnimation.Skin = listAttackSpin[Crowd.instance.lives++ % listAttackSpin.Length];
}
