/*
 * Walks the scene's template from its root down and, for a battle, adds what the chosen stage and
 * the castle's heroes need. One set gathers it all, so Sprites.Preload gets each sprite once, and
 * the caller gets its task.
 */
namespace Grimhold;

/// Reads what a scene will show while its cover is closed: what its template holds, and in a battle the street and all who fight.
static class ScenePictures
{
    public static Task Load(string scene)
    {
        var pictures = new HashSet<Sprite>();
        Add(Templates.Get(scene), pictures);
        if (scene.StartsWith("GamePlay"))
            foreach (var sprite in Stage()) pictures.Add(sprite);
        return Sprites.Preload(pictures);
    }

    static void Add(Node node, HashSet<Sprite> to)
    {
        foreach (var component in node.Components)
        {
            if (component is IShowsSprite { Sprite: { } sprite }) to.Add(sprite);
            if (component is Figure figure) to.UnionWith(PartsOf(figure.Look));
        }
        foreach (var child in node.Children) Add(child, to);
    }

    /// <summary>
    /// Takes all looks of each part, not only the one shown first; a figure without a rig gives
    /// nothing.
    /// </summary>
    static IEnumerable<Sprite> PartsOf(string figure) =>
        PictureFiles.FindRig(figure)?.Parts.SelectMany(part => part.Looks.Values).Select(look => Sprites.Get(look.Name)) ?? [];

    static IEnumerable<Sprite> Stage()
    {
        var game = GameDataManager.GetInstance();
        // Without a chosen stage or its layout, the template's pictures alone are loaded.
        if (game.curLevelSelect is not { } stage || MapManager.GetInstance().GetLevel(stage) is not { } layout) return [];
        // An enemy that comes in five waves is looked up once.
        var enemies = layout.listWaveLevel.SelectMany(wave => wave.listEnemy).Select(entry => entry.enemyID).Distinct().Select(id => game.GetEnemyWithID(id)?.spritePath);
        var castle = CastleManager.GetInstance().curCastleDBModel;
        var heroes = new[] { castle.mainHero1, castle.mainHero2, castle.mainHero3, castle.mainHero4 }.Select(id => game.GetMainHeroWithId(id)?.spritePath);
        // An id that isn't found, such as that of an empty hero place, leaves a null path, which
        // OfType drops.
        return enemies.Concat(heroes).OfType<string>().SelectMany(PartsOf).Concat(Street.PicturesOf(stage.zoneID));
    }
}
