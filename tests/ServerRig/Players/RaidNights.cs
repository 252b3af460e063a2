namespace Yorunami.ServerRig;

/// <summary>States of the raid event, made by its own rules. They need the townspeople.</summary>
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

        /// <summary>The townspeople of the player's guild.</summary>
        public List<int> RaidMates() =>
            draft.Get<Guilds>().MemberIdsOf(draft.Raids.GuildOf(draft.Player.Id)).FindAll(id => id < Player.FirstPersonId);

        /// <summary>The player has seen the story that this boss gives away.</summary>
        public void KnowDaidara() => draft.ClearUpTo(draft.Get<RaidTables>().Kinds[Daidara].After);

        /// <summary>A boss with that share of its HP left. Nobody answers its call.</summary>
        public int PlantBoss(int finderId, int kind, double left = 1, int minutesLeft = 60, bool isCalled = true)
        {
            var boss = draft.Raids.Find(finderId, draft.Get<RaidTables>().Kinds[kind]);
            var (hp, ends) = (Math.Max((int)(boss.Hp * left), 1), draft.Now + minutesLeft * 60_000L);
            return draft.Get<Bosses>().Store(boss with { Hp = hp, Ends = ends, IsCalled = isCalled }).Id;
        }

        /// <summary>One fight, which costs nothing.</summary>
        public void StrikeBoss(int fighterId, int bossId, int damage = int.MaxValue)
        {
            var boss = draft.Get<Bosses>().Find(bossId)!;
            draft.Get<Bosses>().NoteBegun(boss, fighterId, until: 0);
            draft.Raids.Strike(fighterId, boss, Math.Min(damage, boss.Hp), draft.Now);
        }

        /// <summary>The player's own boss, not called yet, and three of mates.</summary>
        public void FillTheWall()
        {
            var mates = draft.RaidMates();
            draft.KnowDaidara();
            draft.PlantBoss(draft.Player.Id, Kankan, 0.42, minutesLeft: 41, isCalled: false);
            draft.PlantBoss(mates[0], Daidara, 0.86, minutesLeft: 52);
            draft.PlantBoss(mates[1], Zururu, 0.17, minutesLeft: 9);
            draft.PlantBoss(mates[2], Zaza, 0.64, minutesLeft: 33);
        }

        /// <summary>Calmed bosses in which the player has, in turn, one, two and all three shares.</summary>
        public void LeaveRaidRewards(int count = 3)
        {
            var (me, mates) = (draft.Player.Id, draft.RaidMates());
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

        /// <summary>Every guild has points; the older, the fewer.</summary>
        public void RankTheGuilds()
        {
            foreach (var id in draft.Get<Database>().Rows<int>("SELECT id FROM guilds"))
                draft.Get<RaidScores>().CreditGuild(id, 2300 + id * 1700);
        }
    }
}
