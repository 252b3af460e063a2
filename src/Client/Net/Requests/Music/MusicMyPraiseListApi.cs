namespace Yorunami.Client;

/// <summary>Fetches the tracks that the player likes.</summary>
public sealed class MusicMyPraiseListApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.MUSIC_PRAISE_LIST, Me);
}
