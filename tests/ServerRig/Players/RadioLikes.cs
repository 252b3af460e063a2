namespace Yorunami.ServerRig;

/// <summary>Notes on the server that a prepared player likes some tracks of the radio.</summary>
public static class RadioLikes
{
    public static void Give(Draft draft, params int[] tracks)
    {
        foreach (var track in tracks) draft.Get<TrackLikes>().Add(draft.Player.Id, $"{track}");
    }
}
