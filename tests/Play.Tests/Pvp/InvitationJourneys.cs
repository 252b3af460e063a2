/*
 * Plays an invitation to a match of pairs from the side of the one who receives it, whatever that
 * player has open, and when invitations are withdrawn, run out, replace one another or cross.
 * Invite does the shared work: the friend gets as far as choosing this player, the test's callback
 * brings this player's game into the wanted state, and only then does the friend send. What the
 * callback does, and whether it waits at its end, thus decides what the invitation meets on
 * arrival.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Another person in the lobby invites this player to be their partner in a match of pairs.</summary>
public sealed class InvitationJourneys
{
    /// <summary>
    /// The taps are separated by spaces and run in order. Only the row with place2 changes the
    /// team, from 3 units to 2, so its expected count differs.
    /// </summary>
    [Theory]
    [InlineData("ChatBtn", 3)]
    [InlineData("editBtn place2", 2)]
    [InlineData("editBtn ChatBtn", 3)]
    public void AnInvitationIsAnsweredInFrontOfWhateverIsOpen(string taps, int unitsOfTheTeam) => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var friend = Invite(game, other =>
        {
            foreach (var tap in taps.Split(' ')) other.Tap(tap);
            other.Wait(1);
        });

        game.Tap("acceptBtn");

        // The count is read on the friend's side first and then in this player's lobby, so an edit
        // made just before accepting has to reach both.
        var partner = friend.Get(other => other.WaitFor<PVPCombinedSkillSelectUI>().playerInfoItem.GetData()!);
        Assert.Equal(unitsOfTheTeam, partner.userUnitDataList.Count);
        game.Tap("PVPCombinedSkillSelectUI/btnClose");
        game.WaitForControl("refreshBtn");
        Assert.Equal(unitsOfTheTeam, game.Find<PVPUI2v2StandbyUI>()!.teamItem.GetDataList().Count);
    });

    [Fact]
    public void AnInvitationComesUpInFrontOfAScreenThatIsJustOpening() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        // There is no wait after the tap, so the invitation arrives while the team screen is still
        // opening. The later tap on its CloseBtn shows that it survived underneath.
        Invite(game, other => other.Tap("editBtn"));
        game.Tap("declineBtn");
        game.Tap("UnitTeamUI/CloseBtn");
        game.WaitForControl("refreshBtn");
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnInvitationEndsWithoutAnAnswerAndTheNextOneComes(bool isWithdrawn) => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var friend = Invite(game, other => other.Tap("ChatBtn"));
        game.WaitForControl("acceptBtn");
        // If the friend does not cancel, nobody touches anything, and the friend's game has 31
        // seconds to report a refusal. In both cases this player is then told within one second.
        if (isWithdrawn) friend.Do(other => other.Tap("PVPWaitingPanel/cancelBtn"));
        else friend.Do(other => other.WaitForText(LanguageManager.Get("pvpDeclined"), seconds: 31));

        game.WaitForText(LanguageManager.Get("pvpWithdrawn"), seconds: 1);
        game.WaitUntil(() => game.Find<PVPFriendInviterPanel>() == null, seconds: 1);
        // Closing the invitation must not take the chat beneath it along.
        Assert.NotNull(ChatControl.instance);
        friend.Do(other => other.Tap("startBattleBtn"));
        game.Tap("acceptBtn");
        game.WaitFor<PVPCombinedSkillSelectUI>();
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APersonsInvitationReplacesATownspersonsEvenOnceThatIsAccepted(bool accepts) => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var friend = Invite(game, _ =>
        {
            PvpStops.BeInvited(game);
            game.WaitForControl("acceptBtn");
            // The slow line keeps this player's acceptance under way while the friend's invitation
            // goes out. It is set only after the townsperson's panel is up.
            if (accepts) game.Line.Delay = 0.5;
        });
        if (accepts)
        {
            game.Tap("acceptBtn");
            game.Answer(ApiInfoCode.CODE_551);
        }

        // Both invitations use the same panel type, so the name has to be awaited. A tap made too
        // early could answer the townsperson instead.
        game.WaitUntil(() => game.Find<PVPFriendInviterPanel>()?.playerItem.data?.name == "ユウキ");
        game.Tap("acceptBtn");

        Assert.Equal("ユウキ", game.WaitFor<PVPCombinedSkillSelectUI>().playerInfoItem.GetData()!.name);
        friend.Do(other => other.WaitFor<PVPCombinedSkillSelectUI>());
    });

    [Fact]
    public void TwoWhoInviteEachOtherAtOnceArePartners() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var name = DataManage.Player.name;
        var friend = game.Join(Prepared.MidGame, "ユウキ");
        friend.Do(other =>
        {
            other.EnterTheLobby();
            other.ChoosePartner(name);
            other.Line.Delay = 0.5;
        });
        game.ChoosePartner("ユウキ");
        // With delays of 0.4 here and 0.5 at the friend's, and both taps made back to back, the
        // two invitations cross on the way.
        game.Line.Delay = 0.4;

        game.Tap("startBattleBtn");
        friend.Do(other => other.Tap("startBattleBtn"));

        Assert.Equal("ユウキ", game.WaitFor<PVPCombinedSkillSelectUI>().playerInfoItem.GetData()!.name);
        Assert.Equal(name, friend.Get(other => other.WaitFor<PVPCombinedSkillSelectUI>().playerInfoItem.GetData()!.name));
        // Leaves time for a late answer to the crossed invitation, which would show up as a
        // message box at the friend's.
        game.Wait(2);
        friend.Do(other => Assert.Null(MessageBoxManage.GetInstance().showData));
    });

    [Fact]
    public void NoTownspersonInvitesAPlayerWhoIsInTheChat() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        game.Tap("ChatBtn");
        game.Wait(4);
        // Forgets requests made before or shortly after the chat opened, so that the next 20
        // seconds are judged alone. The request seen after closing the chat proves that the chat
        // was what held it back.
        game.Line.Requests.Clear();
        game.Wait(20);
        Assert.Empty(game.Line.RequestsTo(ApiPaths.PVP_FIND_FRIEND_LIST));

        ChatControl.instance!.Close();
        game.Wait(5);
        Assert.NotEmpty(game.Line.RequestsTo(ApiPaths.PVP_FIND_FRIEND_LIST));
    });

    // Another person chooses this player in the lobby. This player then does something, and only after that the invitation comes.
    private static Companion Invite(Journey game, Action<Journey> first)
    {
        var friend = game.Join(Prepared.MidGame, "ユウキ");
        var name = DataManage.Player.name;
        friend.Do(other =>
        {
            other.EnterTheLobby();
            other.ChoosePartner(name);
        });
        first(game);
        friend.Do(other => other.Tap("startBattleBtn"));
        return friend;
    }
}
