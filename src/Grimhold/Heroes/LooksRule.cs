namespace Grimhold;

/// <summary>A check of the content: each hero and ally can be seen wherever he appears: in lists, at home and on the wall.</summary>
sealed class LooksRule : RecordRule
{
    protected override string? FaultOf(DefinitionFile.Value value)
    {
        if (value.Content is not CharacterModel one || value.File.Path == "data/petData.json") return null;
        var lacking = new List<string>();
        if (one.spritePath == "") lacking.Add("a figure (spritePath)");
        if (one.portrait is null) lacking.Add("a portrait");
        var unit = one.isSupport ? $"Ally{one.charID}" : $"Hero{one.charID}";
        if (!Templates.Exists(unit)) lacking.Add($"the template {unit}");
        // Who joins or stands at home looks at the player; the old masters are only seen in battle.
        var front = $"{one.spritePath}_front";
        if (!one.isOldMaster && PictureFiles.FindRig(front) is null) lacking.Add($"the figure {front}");
        if (!one.isSupport)
        {
            if (one.weaponDefault is null) lacking.Add("a weapon to be drawn with (weaponDefault)");
            if (GameAssetDataManager.instance.heroSkillIConData.GetHeroIdleAnim(one.charID) is null)
                lacking.Add("a row in HeroSkillIConAssetData");
        }
        return lacking.Count == 0 ? null : $"{one.name} lacks {string.Join(", ", lacking)}";
    }
}
