namespace Yorunami.Server;

internal sealed class FriendApplications(
    ApplicationStore applications, Friendships friendships, Cards cards, Town town, Updates updates)
{
    public List<int> SentBy(int playerId) => applications.SentBy(playerId);

    public List<int> ReceivedBy(int playerId) => applications.ReceivedBy(playerId);

    public HashSet<int> KnownTo(int playerId) =>
        [.. friendships.FriendsOf(playerId), .. SentBy(playerId), .. ReceivedBy(playerId)];

    /// <summary>Two who apply to each other are friends at once.</summary>
    public void Apply(int applicant, int respondent)
    {
        // Players who have only registered, and never logged in, can't be found by others. So nobody can apply to them.
        var hasLoggedIn = cards.Find(respondent) is { LastLogin: > 0 };
        Refusal.Unless(applicant != respondent && hasLoggedIn, ApiInfoCode.CannotApply);
        Refusal.Unless(!friendships.AreFriends(applicant, respondent), ApiInfoCode.AlreadyFriends);
        if (ReceivedBy(applicant).Contains(respondent))
        {
            Accept(respondent: applicant, applicant: respondent);
            return;
        }

        Refusal.Unless(!SentBy(applicant).Contains(respondent), ApiInfoCode.AlreadyApplied);
        RequireRoom(applicant, respondent);
        Refusal.Unless(SentBy(applicant).Count < SystemParameters.MostFriendApplications, ApiInfoCode.TooManyApplications);
        Refusal.Unless(
            ReceivedBy(respondent).Count < SystemParameters.MostFriendApplications, ApiInfoCode.OthersApplicationsFull);
        applications.Add(applicant, respondent);
        Tell(applicant, respondent);
        town.React<AnswerFriendApplication>(respondent, applicant);
    }

    public void Accept(int respondent, int applicant)
    {
        End(applicant, respondent, ApiInfoCode.NothingToAccept);

        // If there is no room, the whole request is refused, and the application stays.
        RequireRoom(respondent, applicant);

        // The official account has no friends of its own.
        if (town.Find(respondent) is { IsOfficial: true })
        {
            friendships.Follow(applicant, respondent);
            return;
        }

        friendships.Befriend(applicant, respondent);

        // Whichever of the two is a townsperson greets the other. For a person, React does nothing.
        town.React<GreetNewFriend>(applicant, respondent);
        town.React<GreetNewFriend>(respondent, applicant);
    }

    public void Refuse(int respondent, int applicant) => End(applicant, respondent, ApiInfoCode.NoFriendApplication);

    public void Withdraw(int applicant, int respondent) => End(applicant, respondent, ApiInfoCode.NoFriendApplication);

    private void RequireRoom(int actor, int other)
    {
        Refusal.Unless(friendships.HasRoom(actor), ApiInfoCode.OwnFriendsFull);
        Refusal.Unless(friendships.HasRoom(other), ApiInfoCode.OthersFriendsFull);
    }

    private void End(int applicant, int respondent, string codeWhenGone)
    {
        var wasOpen = applications.Remove(applicant, respondent);
        Refusal.Unless(wasOpen, codeWhenGone);
        Tell(applicant, respondent);
    }

    private void Tell(int applicant, int respondent)
    {
        updates.Send(applicant, FriendSections.Sent);
        updates.Send(respondent, FriendSections.Received);
    }
}
