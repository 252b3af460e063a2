namespace Yorunami.Client;

/// <summary>Claims the reward of one of today's missions.</summary>
public sealed class MissionReceiveDailyAwardApi : ServiceAPI
{
    public void Request(int missionID) => Launch(ApiPaths.MISSION_RECEIVE_DAILY_AWARD, Me, ("mId", missionID));
}
