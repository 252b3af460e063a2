namespace Yorunami.Client;

public sealed partial class PresentBox
{
    private void TakeOne(PresentListItem row)
    {
        if (row.presentData is { } present)
        {
            this.Ask<PresentGetItemApi>(request => request.Request(present.messageId)).Then(OnReceived);
        }
        else
        {
            var hasToWait = TellOrAskFirst(row.mailData!);
            if (hasToWait) return;
            EnterGetItem(row.mailData!);
        }

        UiSound.Play("_09_Reward");

        // Experience has only the sound of the reward. Everything else also has the sound of the button.
        var isExperience = row.mailData?.rewardResType == (int)ShopType.EXP;
        if (!isExperience) UiSound.Select();
    }

    // Returns whether there was something to tell or to ask. Then the mail isn't received at once.
    private bool TellOrAskFirst(MailData mail)
    {
        // Only the check for units may sell the player more room, so only this one runs within a Purpose.
        if (mail.rewardResType == MResourceType.Unit)
            return !Purpose.Allows(() => !TellIfGone(mail), ValidateManager.PresentGetUnitCheck);

        // Unlike the check for units, this one returns true if there is no room.
        if (mail.rewardResType == MResourceType.Disc) return ValidateManager.DiscIsFullCheck(ValidateManager.TakingAPresent);
        var box = mail.Item?.type switch
        {
            MItem.DoubleExperience => Offers.Question("querenshiyongshuangbeijinyandaojuma", () => EnterGetItem(mail)),
            MItem.DoubleGold => Offers.Question("querenshiyongshuangbeijinbidaojuma", () => EnterGetItem(mail)),
            MItem.UnitBoxExpansion when ValidateManager.UnitGridIsMax() =>
                Offers.Notice(LanguageManager.Get("unitgezhidaodashangxian")),
            _ => null,
        };
        box?.Show();
        return box is not null;
    }

    private bool TellIfGone(MailData mail)
    {
        var isGone = MailData.TimeUntil(mail.effectiveEndTime) <= TimeSpan.Zero;
        if (isGone) RequestBoxes.ShowCode(ApiInfoCode.Gone, RefreshLists);
        return isGone;
    }

    private void EnterGetItem(MailData mail)
    {
        this.Ask<MailGetItemApi>(request => request.Request(mail.id, mail.listType)).Then(OnReceived);
        if (mail.rewardResType == MResourceType.Item) UiSound.Play("_16_UseItem");
    }
}
