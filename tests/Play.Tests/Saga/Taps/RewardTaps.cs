using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Takes what the stall, the present box and the missions give, by taps.</summary>
internal sealed class RewardTaps(Thumb thumb)
{
    private Journey Game => thumb.Game;

    public void VisitTheStall()
    {
        thumb.GoHome();
        Game.OpenMap();
        thumb.Tap("BtnGaybar");
        Game.Wait(1.5);
        thumb.Tap("BtnGaybar");
        Game.WaitFor<StallGift>();
        thumb.Tap("MessageBox/enterBtn");
        thumb.GoHome();
    }

    /// <summary>Takes all mail of the first page that has any.</summary>
    public void TakeMail()
    {
        OpenTheBox();
        thumb.Tap("GetAllBtn", "PropRewardBox/enterBtn");
    }

    public void UseBoost(Mail mail)
    {
        OpenTheBox();
        thumb.Pick<PresentListItem>(row => row.isMe(mail.Id, (int)mail.Kind), row => row.BtnTxt.Owner.GetInParents<Button>()!);
        thumb.Tap("MessageBox/enterBtn");
    }

    public void TakePresents()
    {
        OpenTheBox();
        thumb.Tap("tabBtn01", "GetAllBtn");
    }

    public void ClaimStep(int missionId) => Claim("ButtonUsually", row => row.missionStatus?.mid == missionId);

    public void ClaimDaily(int missionId) => Claim("ButtonDaily", row => row.missionDailyStatus?.achiMId == missionId);

    // Opens it anew even if it is open, because it shows only what had come by then.
    private void OpenTheBox()
    {
        thumb.GoHome();
        thumb.Go("PresentBtn");
    }

    private void Claim(string tab, Func<MissionItemControl, bool> isIt)
    {
        thumb.Go("TaskBtn");
        thumb.Tap(tab);
        thumb.Pick(isIt);
        thumb.Tap("MissionDialogue/Button");
    }
}
