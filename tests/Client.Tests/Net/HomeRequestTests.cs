/*
 * Sends the home screen's replies repeatedly and checks that notices and guild news already seen
 * are not counted or told again.
 */
namespace Yorunami.Client.Tests;

public sealed class HomeRequestTests : NetTest
{
    [Fact]
    public void EachNoticeCountsAsUnreadOnce()
    {
        var counts = new List<int>();
        foreach (var ids in (string[])["1,2", "1,2", "2,3,4", ""])
        {
            New<InfoNumApi>().Request();
            ServerReplies($$"""{"webViewIds":"{{ids}}"}""");
            counts.Add(InfoNumApi.UnreadNotices);
        }

        // Ids add up across replies: "2,3,4" brings only 3 and 4 as new, and an empty string takes
        // nothing away.
        Assert.Equal([2, 2, 4, 4], counts);
    }

    [Fact]
    public void GuildNewsAreToldOnceEachAndDeletedAfterTheFirst()
    {
        const string News = """
            {"societyDynamicMsgList":[
                {"id":1,"messageType":1},{"id":2,"messageType":4},{"id":3,"messageType":5},{"id":4,"messageType":9}]}
            """;
        DataManage.Player.societyId = 12;
        // The same news arrives twice, but the boxes below show each once.
        for (var visit = 0; visit < 2; visit++)
        {
            New<SearchDynamicMessageApi>().SearchMessage(showsWaitPanel: false);
            Settle();
            Assert.False(IsWaitPanelUp);
            ServerReplies(News);
        }

        Assert.True(NewIconManager.GetInstance().GuildIsnew);
        GuildNews.ShowGuildMessagePopup();
        // Count is read anew each turn because confirming a box can bring up the next one. Four
        // news give three boxes.
        for (var box = 0; box < Boxes.Count; box++) Boxes[box].enterCallBack!();

        Assert.Equal(["beiweirenweigonghuizhang", "niyijingbeigonghuitichu", ""], BoxTexts);
        Assert.Single(SceneConstant.networkController.Owner.GetAll<DeleteDynamicMessageApi>());
        Assert.Equal((0, false), (DataManage.Player.societyId, NewIconManager.GetInstance().GuildIsnew));
    }
}
