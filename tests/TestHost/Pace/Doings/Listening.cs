using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>The beginners' guide asks for one like on the radio.</summary>
internal sealed class Listening(Seat seat)
{
    public void LikeASong()
    {
        if (Feats.Total(seat.Me, Feat.SongLiked) == 0) seat.Do(ApiPaths.MUSIC_PRAISE, new { musicId = "1" });
    }
}
