namespace Yorunami.Client;

/// <summary>Fetches the tracks that the player likes.</summary>
public sealed class MusicMyPraiseListApi : MusicRequest
{
    public void Request() => Launch(ApiPaths.MUSIC_PRAISE_LIST, Me);
}
