/*
 * Handles a tap on a single row. A present is requested at once, while a mail first passes
 * PrepareToTake, which may stop it with a message box. For DoubleExperience and DoubleGold that
 * box holds the call to EnterGetItem, so the request can go out after TakeOne has returned. Both
 * requests lead to OnReceived, which redraws the page.
 */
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
            var isReady = PrepareToTake(row.mailData!);
            // Going on after a question would request the mail before the player has answered.
            if (!isReady) return;
            EnterGetItem(row.mailData!);
        }

        UiSound.Play("_09_Reward");
        var isExperience = row.mailData?.rewardResType == (int)ShopType.EXP;
        if (!isExperience) UiSound.Select();
    }

    // Returns whether the mail can be received now. If not, a message box says why, or asks the player first.
    private bool PrepareToTake(MailData mail)
    {
        // Only the check for units may sell the player more room, so only this one runs within a Purpose.
        if (mail.rewardResType == MResourceType.Unit)
            return Purpose.Allows(() => CheckIsValid(mail), ValidateManager.PresentGetUnitCheck);

        if (mail.rewardResType == MResourceType.Disc) return !ValidateManager.DiscIsFullCheck(ValidateManager.TakingAPresent);
        // A null box means that nothing stands in the way: a mail without an item, or a
        // UnitBoxExpansion below the limit, gives true.
        var box = mail.Item?.type switch
        {
            MItem.DoubleExperience => Offers.Question("querenshiyongshuangbeijinyandaojuma", () => EnterGetItem(mail)),
            MItem.DoubleGold => Offers.Question("querenshiyongshuangbeijinbidaojuma", () => EnterGetItem(mail)),
            MItem.UnitBoxExpansion when ValidateManager.UnitGridIsMax() =>
                Offers.Notice(LanguageManager.Get("unitgezhidaodashangxian")),
            _ => null,
        };
        box?.Show();
        return box is null;
    }

    private bool CheckIsValid(MailData mail)
    {
        // A mail with exactly zero time left already counts as expired.
        var isValid = MailData.TimeUntil(mail.effectiveEndTime) > TimeSpan.Zero;
        if (!isValid) RequestBoxes.ShowCode(ApiInfoCode.Gone, RefreshLists);
        return isValid;
    }

    private void EnterGetItem(MailData mail)
    {
        this.Ask<MailGetItemApi>(request => request.Request(mail.id, mail.listType)).Then(OnReceived);
        if (mail.rewardResType == MResourceType.Item) UiSound.Play("_16_UseItem");
    }
}
