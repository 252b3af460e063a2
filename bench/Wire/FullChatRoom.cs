using System.Security.Cryptography;
using Yorunami.Protocol;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>Runs a server on loopback with a full chat room.</summary>
internal sealed class FullChatRoom : IDisposable
{
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("server-");
    private readonly ServerHost host;
    private readonly List<Person> persons;

    public FullChatRoom()
    {
        var service = SocketClient.OnFreePorts();
        var settings = new ServerSettings(service, TestServer.PackedContent, data.FullName) { Townspeople = Townspeople.Absent };
        host = new ServerHost(settings, new RecordedLog());
        host.StartAsync().Wait();
        persons = [.. Enumerable.Range(0, ChatRooms.Places).Select(number => new Person(service, $"DJ{number}"))];
    }

    /// <summary>The longest time that a line of full length has taken to reach all who read, in milliseconds.</summary>
    /// <param name="deaf">How many clients read nothing. Their connections are full before the first line that counts.</param>
    public double SlowestLine(int deaf)
    {
        var readers = persons[deaf..];
        var text = string.Concat(Enumerable.Repeat("ことばが続く。", ChatLimits.LongestLine / 7));
        persons[..deaf].ForEach(Clog);
        Pass(readers[0]);
        return Enumerable.Range(0, 4).SelectMany(_ => readers).Max(speaker => Timing.Once(() => Pass(speaker)));

        void Pass(Person speaker)
        {
            speaker.Chat.Tell(speaker.Marked(ApiPaths.CHAT_SEND_MESSAGE, new { senderId = speaker.Id, content = text }));
            if (!readers.TrueForAll(reader => (string?)reader.Chat.Hear().Model["content"] == text))
                throw new InvalidOperationException("Somebody heard another line");
        }
    }

    /// <summary>
    /// The longest time that a keep-alive probe has taken on all chat connections, in milliseconds. It costs nothing but the
    /// sockets.
    /// </summary>
    public double SlowestProbe() => Enumerable.Range(0, 200).Max(_ => Timing.Once(() =>
    {
        persons.ForEach(person => person.Chat.Socket.Send(Wire.Probe));
        persons.ForEach(person => person.Chat.Socket.Receive(stackalloc byte[4]));
    }));

    public void Dispose()
    {
        persons.ForEach(person => person.Dispose());
        host.DisposeAsync().AsTask().Wait();
        data.Delete(recursive: true);
    }

    // Fills the connection of a client that reads nothing.
    private void Clog(Person deaf)
    {
        // This is more than the system's buffers hold, in fewer frames than make the server give the connection up.
        var noise = new Push(ConnectionKind.Chat, 4, Convert.ToBase64String(RandomNumberGenerator.GetBytes(24_000)));
        for (var frame = 0; frame < 500; frame++)
        {
            host.Server.Transact(() =>
            {
                host.Server.Get<Pushes>().Send(deaf.Id, noise);
                return true;
            });
        }
    }

    // A player in the chat room, with both connections.
    private sealed class Person : IDisposable
    {
        private readonly string mark = QVMRequest.NewMark();
        private readonly SocketClient main;

        public Person(ServiceConfiguration service, string name)
        {
            main = new(service);
            Chat = new(service, service.Production.Chat);
            var form = new { name, platform = 2, deviceToken = name, gender = 1 };
            Id = (int)main.Ask(Marked(ApiPaths.PLAYER_REGISTER, form)).Player["playerId"]!;
            Chat.Ask(Marked(ApiPaths.CHAT_JOIN_ROOM, new { playerId = Id }));
        }

        public int Id { get; }
        public SocketClient Chat { get; }

        public QVMRequest Marked(string path, object parameters)
        {
            var request = BareClient.Request(path, parameters);
            request.Id = QVMRequest.NewId(mark);
            return request;
        }

        public void Dispose()
        {
            Chat.Dispose();
            main.Dispose();
        }
    }
}
