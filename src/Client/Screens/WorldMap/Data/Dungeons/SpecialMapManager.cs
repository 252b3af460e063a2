namespace Yorunami.Client;

/// <summary>Keeps the last reply about the special map.</summary>
public sealed class SpecialMapManager : AbsSingleBase<SpecialMapManager>
{
    public SpecialMapDungeonsData? specialMapData { get; set; }
}
