/*
 * Sends rewards and presents through the server's PostOffice and reads back the mails that still
 * wait at the clock's time. Each test moves the clock to just before a boundary and then onto it.
 */
namespace Yorunami.Server.Tests;

/// <summary>Sending rewards and presents by mail.</summary>
public sealed class PostOfficeTests() : ServerTest
{
    private PostOffice Post => Server.Get<PostOffice>();

    [Fact]
    public void EachLineOfARewardIsAMailThatLastsAWeekAndBringsNoPaidCrystals()
    {
        Change(player => Post.Send(player, Post.LetterOf("mail.wins", 3), Gift.Parse("63-0-100|64-0-5")));
        // One second before seven days are over both mails still wait; at exactly seven days they
        // are gone.
        Server.Now += TimeSpan.FromDays(7) - TimeSpan.FromSeconds(1);

        var mails = Waiting(MailKind.Player).TakeLast(2).ToList();
        Assert.Equal([Gift.Crystals(100), Gift.Gold(5)], mails.Select(mail => mail.Gift));
        Assert.NotEqual(mails[0].Id, mails[1].Id);
        Assert.Contains("3勝目", mails[0].Letter.Text);
        Server.Now += TimeSpan.FromSeconds(1);
        Assert.Empty(Waiting(MailKind.Player));
    }

    [Fact]
    public void LikesLeaveTenPresentsAGameDay()
    {
        var kai = Join("カイ").PlayerId;
        Like(12);
        // 03:59 still belongs to the game day of April 1, so the limit of ten holds. At 04:00 the
        // next present arrives as the eleventh, at index 10.
        Server.Now = DateTimeOffset.Parse("2026-04-02T03:59:00+09:00");
        Like(1);
        Assert.Equal(10, Waiting(MailKind.Present).Count);

        Server.Now += TimeSpan.FromMinutes(1);
        Like(1);
        var last = Waiting(MailKind.Present)[10];
        Assert.Equal((kai, "カイさんから、いいね", Gift.GachaPoints(20)), (last.SenderId, last.Letter.Title, last.Gift));

        void Like(int times) => Change(player =>
        {
            for (var like = 0; like < times; like++) Post.SendPresent(player, Server.Get<PlayerStore>().Get(kai));
        });
    }

    private List<Mail> Waiting(MailKind kind) => Read(player => player.State<MailBox>().Waiting(kind, Now).ToList());
}
