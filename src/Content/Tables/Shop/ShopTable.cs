using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.ShopGoodsType;
using static Hourgate.Game.ShopKindType;
using static Hourgate.Game.ShopPaymentType;
using static Hourgate.Game.ShopPurchaseType;
using static Hourgate.Game.ShopSendType;

namespace Hourgate.Content;

/// <summary>One thing that a product brings: what it is depends on the kind.</summary>
readonly record struct Good(ShopGoodsType Kind, int What, int Amount)
{
    public static implicit operator Good((CurrencyType Currency, int Amount) money) => new(ShopGoodsType.PROPERTY, (int)money.Currency, money.Amount);
}

/// <summary>
/// What the shop sells, tab by tab as it is shown; names and sentences stand in content/texts/shop.txt. Those who play
/// every day find some 300 diamonds a day, and all that has levels takes two months of them. What costs real money is
/// given away by the server, so all of it is limited.
/// </summary>
sealed class ShopTable : Table<BS_BASE_SHOP>
{
    const int Hour = 3600, Day = 24 * Hour;

    /// <summary>Texts of buttons, and ten further on what the next level changes.</summary>
    const int Buy = Keys.ShopButton + 1, More = Buy + 1, Less = Buy + 2, Sooner = Buy + 3, Change = 10;

    /// <summary>Groups of the sort menu. The game sends those to the first who lack a ticket for an altar, and to the second who stand before a door.</summary>
    const int Tickets = 1, Doors = 2, Supplies = 3, Growth = 4;

    /// <summary>The second group of packages.</summary>
    const int Speed = 2;

    protected override void Fill()
    {
        Upgrade(Products.Medals, "medal", 120, More, 5, 20);
        Upgrade(Products.Cores, "core", 120, More, 5, 20);
        Upgrade(Products.RebirthStage, "effect-stage-jump", 120, More, 1, 20);
        Upgrade(Products.DungeonSpoils, "dungeon", 100, More, 5, 20);
        Upgrade(Products.Revival, "skill-revive", 100, More, 3, 10);
        Upgrade(Products.AwayProgress, "lantern", 100, More, 10, 20);
        Upgrade(Products.SkillRest, "teapot", 120, Less, 2, 15);
        Upgrade(Products.SafeBoxTime, "safe", 100, Sooner, 15, 20);
        Upgrade(Products.StageKeys, "key-stage", 100, More, 5, 20);
        Upgrade(Products.Relics, "vase", 100, More, 5, 20);

        Item(2011, Tickets, 200, (PT_SUMMON_P_TICKET_KNIGHT, 1));
        Item(2012, Tickets, 100, (PT_SUMMON_P_TICKET_EQUIP, 1));
        Item(2013, Tickets, 100, (PT_SUMMON_P_TICKET_ARTIFACT, 1));
        Item(2014, Tickets, 30, (PT_SUMMON_N_TICKET_KNIGHT, 1));
        Item(2015, Tickets, 20, (PT_SUMMON_N_TICKET_EQUIP, 1));
        Item(2016, Tickets, 20, (PT_SUMMON_N_TICKET_ARTIFACT, 1));
        Item(2041, Doors, 20, (PT_DUNGEON_TICKET, 1), DAILYLIMIT, 10);
        Item(2042, Doors, 50, (PT_DUNGEON_TICKET_AWAKENING, 1), DAILYLIMIT, 10);
        Item(2043, Doors, 100, (PT_DUNGEON_TICKET_SOUL, 1), DAILYLIMIT, 5);
        Item(2044, Doors, 100, (PT_DST_CHALLENGE, 1), DAILYLIMIT, 10);
        Add(Products.DoubleSpeed, ITEM, "speed", 0, [], VIEW_AD, category: Supplies);
        Add(Products.TripleSpeed, ITEM, "speed-2", 40, [], category: Supplies);
        Add(Products.AdvertGift, ITEM, "gift", 0, [(PT_DIAMOND, 5)], VIEW_AD, category: Supplies, seconds: 4 * Hour);
        Add(2021, ITEM, "safe", 40, [new(SAFEBOX, 0, 10)], category: Supplies);
        Add(2022, ITEM, "coin-pack", 60, [(PT_GOLD, 4 * Hour)], send: MAIL, category: Supplies);
        Item(2031, Growth, 400, (PT_PROMO_SPECIALTICKET, 1), WEEKLY, 1);
        Item(2032, Growth, 150, (PT_AWAKENING_STONE, 10), WEEKLY, 3);
        Item(2033, Growth, 50, (PT_RUNE_PIECE, 50), DAILYLIMIT, 2);
        Item(2034, Growth, 50, (PT_SECRET_DUST, 50), DAILYLIMIT, 2);
        Add(2035, ITEM, "ticket-rune", 10, [new(GACHA_RUNE, Keys.Box(GachaRewardType.RUNE, 1, 2), 1)], limit: DAILYLIMIT, count: 10, send: MAIL, category: Growth);

        // Shown while the server has an event for them.
        Add(Products.DailyDiamonds, PACKAGE, "mail", 1100, [(PT_DIAMOND, 20)], CASH, send: MAIL, category: Supplies, days: 30);
        Add(Products.MovingIn, PACKAGE, "chest-royal", 100, [(PT_SUMMON_P_TICKET_KNIGHT, 1), (PT_SUMMON_P_TICKET_EQUIP, 1), (PT_SUMMON_P_TICKET_ARTIFACT, 1)],
            limit: LIMIT, count: 1, send: MAIL, category: Tickets);
        Add(Products.WildWeekend, PACKAGE, "speed-2", 150, [(PT_MILEAGE, 2)], limit: WEEKEND3X, count: 1, send: MAIL, category: Speed, seconds: 2 * Day);
        Add(Products.StoneFever, PACKAGE, "raid-stone-3", 150, [(PT_MILEAGE, 2)], limit: RAIDSTONE2X, count: 1, send: MAIL, category: Growth, seconds: Day);
        Add(Products.RebirthBonus, PACKAGE, "awakening-stone", 300, [(PT_AWAKENING_STONE, 10), (PT_SUMMON_P_TICKET_KNIGHT, 1), (PT_MILEAGE, 3)],
            limit: MONTHLYEVENT, count: 1, send: MAIL, category: Growth);

        Add(Products.PocketMoney, DIAMOND, "diamond", 100, [(PT_DIAMOND, 10), (PT_MILEAGE, 1)], CASH, limit: DAILYLIMIT, count: 1, send: MAIL);
        Add(Products.SundayMoney, DIAMOND, "gem-pack", 500, [(PT_DIAMOND, 50), (PT_MILEAGE, 5)], CASH, limit: WEEKLY, count: 1, send: MAIL);
        Add(4003, DIAMOND, "gem-chest", 1500, [(PT_DIAMOND, 150), (PT_MILEAGE, 10)], CASH, limit: MONTHLY, count: 1, send: MAIL);

        // Gifts and packages bring about 60 horseshoes a month. The game sends those here who want to meet another echo.
        Add(4100, MILEAGE, "ticket-refresh", 3, [(PT_DUNGEON_TICKET_REFRESH_SOUL, 1)], currency: PT_MILEAGE);
        Horseshoes(4101, "ticket-knight-premium", 10, (PT_SUMMON_P_TICKET_KNIGHT, 1));
        Horseshoes(4102, "ticket-promotion", 25, (PT_PROMO_SPECIALTICKET, 1));
        Horseshoes(4103, "box-choice-3", 15, new(SELECT_CHARACTER, Keys.Box(GachaRewardType.CHARACTER, 3), 1));
        Horseshoes(4104, "box-choice-4", 60, new(SELECT_CHARACTER, Keys.Box(GachaRewardType.CHARACTER, 4), 1));
        Horseshoes(4105, "box-choice-5", 300, new(SELECT_CHARACTER, Keys.Box(GachaRewardType.CHARACTER, 5), 1));

        // Days that don't fill a month: a treat, nothing to rely on.
        Add(6001, SUPPORTER, "supporter-bronze", 1000, [new(BUFF, 1, 7)], CASH, limit: MONTHLY, count: 1, send: MAIL);
        Add(6002, SUPPORTER, "supporter-silver", 2000, [new(BUFF, 2, 5)], CASH, limit: MONTHLY, count: 1, send: MAIL);
        Add(6003, SUPPORTER, "supporter-gold", 3000, [new(BUFF, 3, 3)], CASH, limit: MONTHLY, count: 1, send: MAIL);

        // On no tab, but sold elsewhere.
        Add(Products.MarketPlace, ShopKindType.NONE, "shop", 100, []);
        Add(Products.BoxGold, ShopKindType.NONE, "coin", 0, [(PT_GOLD, 120)]);
        Add(Products.BoxFewDiamonds, ShopKindType.NONE, "diamond", 0, [(PT_DIAMOND, 2)]);
        Add(Products.BoxDiamonds, ShopKindType.NONE, "diamond", 0, [(PT_DIAMOND, 3)]);
        Add(Products.BoxManyDiamonds, ShopKindType.NONE, "diamond", 0, [(PT_DIAMOND, 6)]);
        foreach (var (product, altar) in new[] { Products.KnightTicket, Products.EquipmentTicket, Products.ArtifactTicket }.Zip(Altar.All))
            Add(product, ShopKindType.NONE, CurrencyTable.Icon(altar.Tickets[1]), 100, [(altar.Tickets[1], 1)], currency: altar.Points[0]);
    }

    /// <summary>Something that each purchase raises by a level, always for the same price.</summary>
    void Upgrade(int product, string icon, int price, int button, int aLevel, int levels, [CallerLineNumber] int line = 0)
    {
        var row = Product(product, PREMIUM, icon, price, []);
        (row.ButtonLocalIndex, row.ConditionLocalIndex) = (button, button + Change);
        (row.MaxLevel, row.LevelFirstAmount, row.LevelAmount) = (levels, aLevel, aLevel);
        Add(row, line: line);
    }

    void Item(int product, int category, int price, Good good, ShopPurchaseType limit = ALWAYS, int count = 0, [CallerLineNumber] int line = 0) =>
        Add(product, ITEM, CurrencyTable.Icon((CurrencyType)good.What), price, [good], limit: limit, count: count, category: category, line: line);

    void Horseshoes(int product, string icon, int price, Good good, [CallerLineNumber] int line = 0) =>
        Add(product, MILEAGE, icon, price, [good], currency: PT_MILEAGE, send: MAIL, line: line);

    void Add(int product, ShopKindType tab, string icon, int price, Good[] goods, ShopPaymentType payment = ShopPaymentType.PROPERTY, CurrencyType currency = PT_DIAMOND,
        ShopPurchaseType limit = ALWAYS, int count = 0, ShopSendType send = DIRECT, int category = 0, int seconds = 0, int days = 0, [CallerLineNumber] int line = 0)
    {
        var row = Product(product, tab, icon, price, goods);
        (row.PaymentType, row.PaymentTypeParam) = (payment, payment == ShopPaymentType.PROPERTY ? currency : CurrencyType.NONE);
        (row.PurchaseType, row.PurchaseCount, row.SendType, row.Category) = (limit, count, send, category);
        (row.CoolTime, row.GoodsEffectiveDate) = (seconds, days);
        Add(row, line: line);
    }

    BS_BASE_SHOP Product(int product, ShopKindType tab, string icon, int price, Good[] goods) => new()
    {
        Index = product,
        OSType = ShopOSType.BOTH,
        ShopType = tab,
        TapOrder = product,
        SendType = DIRECT,
        IconName = icon,
        TitleLocalIndex = Keys.ProductName(product),
        DescLocalIndex = Keys.ProductText(product),
        ButtonLocalIndex = Buy,
        PurchaseType = ALWAYS,
        PaymentType = ShopPaymentType.PROPERTY,
        PaymentTypeParam = PT_DIAMOND,
        PaymentCost = price,
        GoodsType = Array.ConvertAll(goods, good => good.Kind),
        GoodsParam = Array.ConvertAll(goods, good => good.What),
        GoodsAmount = Array.ConvertAll(goods, good => good.Amount),
    };
}

/// <summary>Effects of supporter packs: speed as a factor, gold in millionths, levels of everything that has levels in the shop.</summary>
sealed class SupporterTable : Table<SupporterPackage_Info>
{
    protected override void Fill()
    {
        // All are faster than double speed, which every hero has after an hour, and none than what the shop sells besides.
        Pack(1, "bronze", 2.2f, 1.1f, 1);
        Pack(2, "silver", 2.5f, 1.2f, 2);
        Pack(3, "gold", 3, 1.35f, 3);
    }

    void Pack(int key, string metal, float speed, float gold, int levels, [CallerLineNumber] int line = 0) => Add(new()
    {
        Index = key,
        priority = key,
        Buffs =
        [
            new() { Buff_Sys_Index = Keys.Effect(SysEffectType.INCREASE_GAME_SPEED), Buff_Sys_Value = speed },
            // Gold is multiplied as the estates earn it, and again as it is paid out or monsters drop their share.
            new() { Buff_Sys_Index = Keys.Effect(SysEffectType.INCREASE_MONSTER_GOLD_AMOUNT), Buff_Sys_Value = MathF.Sqrt(gold) * 1_000_000 },
            new() { Buff_Sys_Index = Keys.Effect(SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT), Buff_Sys_Value = MathF.Sqrt(gold) * 1_000_000 },
            new() { Buff_Sys_Index = Keys.Effect(SysEffectType.INCREASE_PREMIUM_LEVEL), Buff_Sys_Value = levels },
        ],
        IconName = $"supporter-{metal}",
        LevelLocalIndex = Keys.SupporterLevel(key),
        LevelIconName = $"supporter-{metal}-mark",
    }, line: line);
}
