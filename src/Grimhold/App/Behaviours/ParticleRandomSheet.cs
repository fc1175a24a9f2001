namespace Grimhold;

/// <summary>Lets all particles show the same one of the pictures that their template lists.</summary>
public sealed class ParticleRandomSheet : Component
{
    Sprite[]? sheet;

    /// <summary>Chooses the picture by its number, counted from 0 and round again after the last.</summary>
    public void SetTexturebyId(int id)
    {
        var particles = Get<Particles>()!;
        sheet ??= particles.Sprites;
        var picture = sheet[id % sheet.Length];
        particles.Sprites = [.. sheet.Select(_ => picture)]; // those in flight keep their number
    }
}
