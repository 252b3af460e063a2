namespace Yorunami.Client;

/// <summary>The materials of a part of a model.</summary>
/// <param name="materialPos">The name of the part. It is empty for the model's root.</param>
/// <param name="materials">The names of the materials, joined by |.</param>
public sealed record MUnitMaterial(string materialPos, string materials)
{
    public string[] materialList => materials.Split('|');
}
