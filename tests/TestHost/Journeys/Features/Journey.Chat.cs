using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

// Somebody to talk to, in a city without townspeople.
public sealed partial class Journey
{
    /// <summary>What the chat window shows, a line's rows joined by "/".</summary>
    public List<string> ChatLines =>
        ChatControl.instance!.chatDisplay.lableList.ConvertAll(line => string.Join('/', line.Rows.Select(row => row.Trim())));

    /// <summary>The id of the player of that name, who is registered if need be and has no client.</summary>
    public int Bystander(string name) =>
        Server.Do(() => Server.Get<Cards>().FindByName(name))?.Id ?? Server.Prepare(Prepared.MidGame, name: name).PlayerId;

    public int BefriendBystander(string name)
    {
        var id = Bystander(name);
        Server.Do(() => Server.Get<Friendships>().Befriend(Account.PlayerId, id));
        return id;
    }

    /// <summary>A line comes in the player's room, past the server's limits.</summary>
    public void HearInRoom(string speaker, string text, GuildNotice? gain = null)
    {
        WaitUntil(() => DataManage.GetInstance().chatData.roomID > 0);
        var (id, room) = (Bystander(speaker), ChatChannel.Room(DataManage.GetInstance().chatData.roomID));
        Server.Do(() => Server.Get<Pushes>()
            .Send(Account.PlayerId, ChatForms.InRoom(new ChatLine(Server.Get<Cards>().Get(id), room, text) { Gain = gain })));
        Host.StepFrames(3);
    }

    public void HearPrivately(string friend, string text)
    {
        var id = BefriendBystander(friend);
        Server.Do(() => Server.Get<Chat>().SayPrivately(id, Account.PlayerId, text));
        Host.StepFrames(3);
    }

    public void OpenChat()
    {
        Tap("ChatBtn");
        WaitForControl("sendBtn");
    }

    /// <summary>Types a line into the open chat window, and presses Enter.</summary>
    public void SayInChat(string text)
    {
        Type("chatInputText", text);
        Press(Key.Enter);
    }

    public void ChooseRoom(int room)
    {
        Tap("btnChannel/field");
        Tap($"={room}チャンネル");
    }
}
