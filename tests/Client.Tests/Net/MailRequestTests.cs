/*
 * Checks that mail replies replace the lists of received and refused mail, and that the badge is
 * updated in time.
 */
namespace Yorunami.Client.Tests;

public sealed class MailRequestTests : NetTest
{
    [Fact]
    public void AListThatAReplyLacksIsEmptyAndNotThatOfTheReplyBefore()
    {
        var box = PresentBoxManager.GetInstance();
        // Plants an old entry, so the first reply, which names only a refused mail, must empty the
        // received list; the second does the reverse.
        box.SetGetMailList([new MailData { id = 5, listType = MailData.PlayerList }]);
        foreach (var (answer, received, refused) in
            new[] { ("""{"failPlayerMsgIds":"5"}""", 0, 1), ("""{"sucPlayerMsgIds":"5"}""", 1, 0) })
        {
            New<MailGetAllNewApi>().Request("5", "");
            ServerReplies(answer);
            Assert.Equal((received, refused), (box.getList.Count, box.notReceiveList.Count));
        }
    }

    [Fact]
    public void ABonusRequestHasTheBadgeCountedBeforeItsCallerHears()
    {
        Note(EngineEventType.BOX_UPDATE_MSG_NUM);
        SceneConstant.UIContainer.Ask<LoginBonusDailyApi>(request => request.Request()).Then(() => Diary.Add("caller"));
        ServerReplies("{}");
        // The order matters: the event comes before the callback.
        Assert.Equal([EngineEventType.BOX_UPDATE_MSG_NUM, "caller"], Diary);
    }
}
