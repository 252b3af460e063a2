using Yorunami.Protocol;

namespace Yorunami.TestHost;

/// <summary>One line a sitting, which is all that the daily mission asks. Only its report reaches the main connection.</summary>
internal sealed class Chatting(Seat seat)
{
    public void SayGoodEvening() => seat.Do(ApiPaths.CHAT_SEND_TO_MAIN_SEVER, takes: seat.Habits.Errand);
}
