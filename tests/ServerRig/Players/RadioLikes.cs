namespace Yorunami.ServerRig;

public static class RadioLikes
{
    public static void Give(Draft draft, params int[] tracks)
    {
        foreach (var track in tracks) draft.Get<TrackLikes>().Add(draft.Player.Id, $"{track}");
    }
}
