/*
 * Answers the client's requests to train, rebirth, evolve and fuse pets. Each handler reads its
 * fields in the order of the frame, looks the pets up among the player's own, and returns a
 * refusal before the pet is changed. Strengthening, evolution and fusion all go through Try: a
 * refused attempt is returned as it is, while a failed roll gets a refusal of its own. Rebirth has
 * no roll for success, only one for mutation. Changes made here end in Improved, followed by a
 * message with the pet's new state.
 */
namespace Realm;

/// <summary>Rebirth, strengthening, evolution and fusion. Lucky stars make an attempt sure.</summary>
static class PetTraining
{
    const double MutationChance = 0.12;
    /// <summary>How much each level of strengthening lowers the chance of the next.</summary>
    const double StrengthenRisk = 0.05;

    /// <summary>
    /// The client sends these numbers as a byte, so the order of the members is part of the
    /// protocol: ResetPoints is 2 and Strengthen is 3.
    /// </summary>
    enum Training : byte { Forage = 1, ResetPoints, Strengthen }

    /// <summary>
    /// Sent to the client as the first byte of the renewal message, so the values must stay as they
    /// are.
    /// </summary>
    enum Renewal : byte { Mutated = 1, Reborn, Evolved }

    [Answers(eC2GType.C2G_GCRequestPetTrain)]
    public static Result Train(Player player, ref FrameReader r)
    {
        var pet = player.Pets.Find(r.U64());
        // A number too big for the type becomes 65535. A plain cast would wrap 70000 to 4464,
        // which could be a real place.
        ushort place = ushort.CreateSaturating(r.U32());
        var training = (Training)r.U8();
        byte kind = r.U8();
        bool lucky = r.Bool();
        if (pet is null) return PetRefusal.NoSuchPet;
        // The guard on kind keeps the index into the pet's strengthening in range. A kind that is
        // too high falls through to Invalid, as does an unknown training.
        return training switch
        {
            Training.Forage => PetLevels.FeedForage(player, pet, place),
            Training.ResetPoints => PetLevels.ResetPoints(player, pet, place),
            Training.Strengthen when kind < PetRules.StrengthenKinds => Strengthen(player, pet, kind, lucky),
            _ => Result.Invalid,
        };
    }

    /// <summary>Rolls the growth and the aptitudes of a pet anew. With the book none of them falls.</summary>
    [Answers(eC2GType.C2G_GCRequestRenascence)]
    public static Result Rebirth(Player player, ref FrameReader r)
    {
        var (pet, withBook) = (player.Pets.Find(r.U64()), r.U16() != 0);
        if (pet is null) return PetRefusal.NoSuchPet;
        if (pet.Id == player.Pets.Out) return PetRefusal.IsOut;
        var row = pet.Row(player.Server);
        Goods[] book = withBook ? [new(PetRules.RebirthBook)] : [];
        // Item and book are paid in one call, and before the old values are read, so a refusal
        // leaves the pet untouched.
        if (player.Pay([new(row.RebirthItem, row.RebirthCount), .. book]) is { Refused: true } refusal) return refusal;

        var (growth, aptitudes) = (pet.Growth, pet.Aptitudes);
        pet.Rebirths++;
        // The rebirth just counted is included: with SureMutation at 10, the tenth rebirth mutates
        // without a roll. A Mutant of 0 means that this pet has no mutation.
        bool mutates = row.Mutant != 0 && (pet.Rebirths >= row.SureMutation || Dice.Shared.NextDouble() < MutationChance);
        if (mutates) pet.Look = row.Mutant;
        Hatching.Roll(player.Server, pet, Dice.Shared);
        // Each aptitude is compared with its own old value. Old 50 and 70 against new 60 and 40
        // give 60 and 70.
        if (withBook) (pet.Growth, pet.Aptitudes) = (Math.Max(growth, pet.Growth), [.. aptitudes.Zip(pet.Aptitudes, Math.Max)]);
        return TellRenewed(player, pet, mutates ? Renewal.Mutated : Renewal.Reborn);
    }

    [Answers(eC2GType.ToGSFromGC_GCRequestPetEvolve)]
    public static Result Evolve(Player player, ref FrameReader r)
    {
        var (pet, lucky) = (player.Pets.Find(r.U64()), r.Bool());
        if (pet is null) return PetRefusal.NoSuchPet;
        // Evolving is a flat list of pairs, chance in percent and then stars. A pet with one
        // evolution uses the third and fourth numbers. Past the last pair the lookup gives null,
        // which does not match, so the pet is at its maximum.
        if (pet.Row(player.Server).Evolving.Chunk(2).ElementAtOrDefault(pet.Evolutions) is not [var chance, var stars]) return Result.AtMaximum;
        var attempt = Try(player, [new(PetRules.EvolutionStone)], chance / 100.0, lucky ? new(PetRules.LuckyStar, stars) : null);
        if (attempt.Refused) return attempt;
        if (!attempt.Succeeded) return PetRefusal.NotEvolved;
        Hatching.Evolve(player.Server, pet);
        player.Send(ScriptMessages.Notice("pet_evolution_success"));
        TellRenewed(player, pet, Renewal.Evolved);
        // The pet may rise at once, with the experience that it has saved at its old highest level.
        PetLevels.Gain(player, pet, 0);
        return Result.Answered;
    }

    /// <summary>Fuses two pets. Each value of the result lies in the better half between the values of the two. After a failure both pets
    /// remain.</summary>
    [Answers(eC2GType.C2G_GCPetCrasis)]
    public static Result Fuse(Player player, ref FrameReader r)
    {
        var (main, assistant, lucky) = (player.Pets.Find(r.U64()), player.Pets.Find(r.U64()), r.I32() != 0);
        if (main is null || assistant is null || main == assistant) return PetRefusal.NoSuchPet;
        // The rows are keyed by the number of the coming fusion, so a pet never fused uses row 1.
        // A missing row means that no further fusion exists.
        if (player.Server.Row<PetFusionRow>(main.Fusions + 1) is not { } row) return Result.AtMaximum;
        if (assistant.Fusions != main.Fusions || !CanFuse(main, row) || !CanFuse(assistant, row)) return PetRefusal.CannotFuse;
        if ((PetRequests.WhyItMustStay(player, main) ?? PetRequests.WhyItMustStay(player, assistant)) is { } reason) return reason;
        var attempt = Try(player, [Money.Gold(row.NeedMoney), row.NeedItem], row.SuccessRate / 100.0, lucky ? row.LuckStoneItem : null);
        if (attempt.Refused) return attempt;
        if (!attempt.Succeeded) return PetRefusal.NotFused;

        main.Fusions++;
        main.Growth = MathF.Round(Between(main.Growth, assistant.Growth), 2);
        main.Aptitudes = [.. main.Aptitudes.Zip(assistant.Aptitudes, (one, other) => (int)Between(one, other))];
        // The main pet's skills come first and duplicates are dropped, so when there are too many,
        // it is the assistant's that are cut off.
        main.Skills = [.. main.Skills.Union(assistant.Skills).Take(PetRules.SkillSlots)];
        // Slots never fall here, and grow if the joined skills need more of them.
        main.Slots = Math.Max(main.Slots, main.Skills.Count);
        player.Pets.Pets.Remove(assistant);
        Improved(player, main);
        player.Send(PetMessages.Record(new FrameWriter(eG2CType.G2C_GCNotifyPetInosuclate).U64(assistant.Id), player.Server, main));
        return Result.Answered;

        // Takes up to half the difference off the higher value: 100 and 60 give a result above 80
        // and up to 100. Equal values stay the same.
        static float Between(float one, float other) => Math.Max(one, other) - Math.Abs(one - other) / 2 * Dice.Shared.NextSingle();
    }

    /// <summary>
    /// Both pets must pass this. The strengthening levels of all kinds are added up, so one high
    /// kind can make up for the others.
    /// </summary>
    static bool CanFuse(OwnedPet pet, PetFusionRow row) => pet.Look != 0 && pet.Level >= row.NeedPetLv && pet.Evolutions >= row.NeedPetTimes
        && pet.Slots >= row.NeedPetSkillNum && pet.Strengthening.Sum() >= row.NeedPetIntensify;

    static Result Strengthen(Player player, OwnedPet pet, int kind, bool lucky)
    {
        int level = pet.Strengthening[kind];
        // The costs are indexed by the current level, so the first entry pays for the step from 0
        // to 1. No row or no entry for the level means that the kind is at its maximum.
        if (pet.StrengthenRow(player.Server, kind)?.Costs.ElementAtOrDefault(level) is not [_, var gold, var potions, var stars])
            return Result.AtMaximum;
        Goods[] cost = [Money.Gold(gold), new(PetRules.StrengthenPotion, potions)];
        // Level 0 always has a chance of 1, and level 4 has 0.8.
        var attempt = Try(player, cost, 1 - StrengthenRisk * level, lucky ? new(PetRules.LuckyStar, stars) : null);
        if (attempt.Refused) return attempt;
        if (!attempt.Succeeded) return PetRefusal.NotStrengthened;
        pet.Strengthening[kind]++;
        Improved(player, pet);
        player.Send(PetMessages.Strengthening(new FrameWriter(eG2CType.G2C_NotifyStrengthenPetResult).U64(pet.Id), player.Server, pet));
        return Result.Answered;
    }

    static Attempt Try(Player player, Goods[] cost, double chance, Goods? stars) => player.Attempt(cost, chance, stars, luckBonus: 1);

    static Result TellRenewed(Player player, OwnedPet pet, Renewal how)
    {
        Improved(player, pet);
        player.Send(PetMessages.Record(new FrameWriter(eG2CType.GS_GSNotifyDataPet).U8((byte)how), player.Server, pet));
        return Result.Answered;
    }

    /// <summary>
    /// Call this only after the pet's fields have been changed, as it passes the pet on and counts
    /// the deed.
    /// </summary>
    static void Improved(Player player, OwnedPet pet)
    {
        player.UpdatePet(pet);
        player.Finish(Deed.Improvement, FunctionName.Pet);
    }
}
