namespace Yorunami.Client;

/// <summary>The materials of one part of a model; an empty part is the model's root.</summary>
public sealed record MUnitMaterial(string materialPos, string materials)
{
    public string[] materialList => materials.Split('|');
}
