/*
 * Compares the clip names in the hero and pet data with the clips of each figure's rig, and
 * reports a missing one with a hint from Nearest.
 */
namespace Grimhold;

/// <summary>A check of the content: figures can play the clips that the data asks of them.</summary>
sealed class ClipRule : ContentRule
{
    public override void Check(ContentCheck check)
    {
        var figures = Definitions.Get<GamePrefabsManager>();
        // Hero ids count from 1, the list from 0. An id outside the list yields null, which Must
        // looks up as an empty name.
        foreach (var hero in Definitions.Get<HeroSkillIConAssetData>().listKillIconModel)
            foreach (var clip in hero.gunIdleOutGameAnim)
                Must("HeroSkillIConAssetData", figures.listMainDataAssets.ElementAtOrDefault(hero.heroID - 1), clip);
        foreach (var pet in Definitions.Get<PetAssetData>().listKillIconModel)
            foreach (var clip in new[] { pet.idleAnim, pet.runAnim, pet.attackAnim, pet.deadAnim })
                Must("PetAssetData", pet.petSkeletonData, clip);

        void Must(string file, string? figure, string clip)
        {
            // Leaving here keeps one missing rig from being reported again for each of its clips.
            if (PictureFiles.FindRig(figure ?? "") is not { } rig) return; // a fault of its own
            var clips = Clips.Of(rig.Name, rig.Kind).Keys.ToList();
            if (!clips.Contains(clip)) check.Fault($"data/{file}.json", 0, $"{figure} has no clip \"{clip}\"{Nearest.Hint(clip, clips)}");
        }
    }
}
