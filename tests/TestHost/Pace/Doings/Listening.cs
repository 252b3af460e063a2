using Yorunami.Protocol;

namespace Yorunami.TestHost;

/// <summary>The beginners' guide asks for one like on the radio. It is given in passing, and counts once.</summary>
internal sealed class Listening(Seat seat)
{
    public void LikeASong() => seat.Do(ApiPaths.MUSIC_PRAISE, new { musicId = "1" });
}
