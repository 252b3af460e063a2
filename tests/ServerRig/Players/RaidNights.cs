namespace Yorunami.ServerRig;

/// <summary>Sets up states of the raid event for tests, by the event's own rules. Needs a server with townspeople.</summary>
public static class RaidNights
{
    public const int Kankan = 700001, Zururu = 700002, Gakon = 700003, Zaza = 700004, Daidara = 700005;
    public const string OwnGuild = "夜ふかし番組部";

    extension(Draft draft)
    {
        private Raids Raids => draft.Get<Raids>();

        public void JoinRaidGuild() => Clubs.Join(draft, OwnGuild);

        public void ForgetRaidGuides(params int[] numbers) =>
            draft.Player.State<TutorialProgress>().GuideStep &= ~numbers.Sum(number => 1 << number);

        /// <summary>The ids of the townspeople in the player's guild.</summary>
        public List<int> RaidMates() =>
            draft.Get<Guilds>().MemberIdsOf(draft.Raids.RequireGuild(draft.Player.Id)).FindAll(id => id < Player.FirstPersonId);

        /// <summary>Clears the part of the story that the boss Daidara would give away to the player.</summary>
        public void KnowDaidara() => draft.ClearUpTo(draft.Get<RaidTables>().Kinds[Daidara].After);

        /// <summary>Adds a boss to the raid, and returns its id. Nobody comes to help against it.</summary>
        /// <param name="left">The share of its HP that is left, from 0 to 1.</param>
        public int PlantBoss(int finderId, int kind, double left = 1, int minutesLeft = 60, bool isCalled = true)
        {
            var boss = draft.Raids.Discover(finderId, draft.Get<RaidTables>().Kinds[kind]);
            boss = boss with
            {
                Hp = Math.Max((int)(boss.Hp * left), 1),
                Ends = draft.Now + minutesLeft * 60_000L,
                IsCalled = isCalled,
            };
            return draft.Get<Bosses>().Store(boss).Id;
        }

        /// <summary>Lets a player fight a boss once, free of charge, with this much damage.</summary>
        public void StrikeBoss(int fighterId, int bossId, int damage = int.MaxValue)
        {
            var boss = draft.Get<Bosses>().Find(bossId)!;
            draft.Get<Bosses>().NoteBegun(boss, fighterId, until: 0);
            draft.Raids.Strike(fighterId, boss, Math.Min(damage, boss.Hp), draft.Now);
        }

        /// <summary>
        /// Puts four bosses on the raid's wall: one that the player has found and not told the guild about, and three that
        /// guild mates have found.
        /// </summary>
        public void FillTheWall()
        {
            var mates = draft.RaidMates();
            draft.KnowDaidara();
            draft.PlantBoss(draft.Player.Id, Kankan, 0.42, minutesLeft: 41, isCalled: false);
            draft.PlantBoss(mates[0], Daidara, 0.86, minutesLeft: 52);
            draft.PlantBoss(mates[1], Zururu, 0.17, minutesLeft: 9);
            draft.PlantBoss(mates[2], Zaza, 0.64, minutesLeft: 33);
        }

        /// <summary>
        /// Adds defeated bosses whose rewards wait for the player. By turns, the player has earned one, two and all three
        /// shares of a boss's reward.
        /// </summary>
        public void LeaveRaidRewards(int count = 3)
        {
            var me = draft.Player.Id;
            var mates = draft.RaidMates();
            foreach (var index in Enumerable.Range(0, count))
            {
                var (finder, killer, kind) = (index % 3) switch
                {
                    0 => (mates[1], mates[0], Zaza),
                    1 => (mates[0], me, Kankan),
                    _ => (me, me, Gakon),
                };
                var boss = draft.PlantBoss(finder, kind, left: 0.03);
                if (killer != me) draft.StrikeBoss(me, boss, damage: 500);
                draft.StrikeBoss(killer, boss);
            }
        }

        /// <summary>Gives every guild raid points, the younger ones more than the older.</summary>
        public void RankTheGuilds()
        {
            foreach (var id in draft.Get<Database>().Rows<int>("SELECT id FROM guilds"))
                draft.Get<RaidScores>().CreditGuild(id, 2300 + id * 1700);
        }
    }
}
