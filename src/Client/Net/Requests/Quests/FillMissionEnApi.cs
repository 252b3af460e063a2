namespace Yorunami.Client;

/// <summary>Refills stamina for crystals.</summary>
public sealed class FillMissionEnApi : ServiceAPI
{
    public void FillMissionEnRequest() => Launch(ApiPaths.FILL_MISSION_EN, Me);
}
