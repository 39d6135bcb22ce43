/*
 * Drives a Keyboard with made-up SDL events, frame by frame, against an input method whose answers
 * can be delayed. Play is one frame: it advances the method, feeds the keys between Begin and End,
 * and steps the host. CapitalMethod queues its replies with the frame in which they fall due, and
 * the keyboard fetches them through Hear. The tests then compare the text in the two fields, name
 * and word, with what was typed.
 */
using System.Runtime.InteropServices;
using System.Text;
using SDL;

namespace EngineTests;

/// <summary>Tests that fast typing arrives in the right order and in the right field, however slow the game and the input method are.</summary>
public sealed class KeyboardTests : IDisposable
{
    readonly Screen screen = new();
    readonly CapitalMethod method = new();
    readonly Keyboard keyboard;
    readonly TextInput name, word;
    readonly Node ok;

    public KeyboardTests()
    {
        keyboard = new(method);
        var window = screen.Open("top node\n  name input \"名\"\n  word input secret \"密\"\n  ok button key=enter \"好\"");
        (name, word, ok) = (window.Get<TextInput>("name"), window.Get<TextInput>("word"), window.Find("ok"));
        // One frame without keys goes by first. After it, typing goes to the name field without a
        // click.
        Play("");
    }

    public void Dispose() => screen.Dispose();

    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 7)]
    [InlineData(5, 1)]
    [InlineData(100, 0)]
    [InlineData(100, 3)]
    public void Words_and_passwords_arrive_whole(int keysPerFrame, int framesToAnswer)
    {
        method.FramesToAnswer = framesToAnswer;
        var written = new List<string>();
        name.Changed = written.Add;
        // The 24 keys are spread over as many frames, or all fall into one when the chunk is 100.
        foreach (string keys in "ni hao /\tgeheim12\tab c /".Chunk(keysPerFrame).Select(static c => new string(c))) Play(keys);
        // Enough empty frames for the last answers to arrive, even with the longest delay of 7.
        for (int i = 0; i < 40; i++) Play("");
        Assert.Equal("geheim12", word.Text);
        // The Tab key selects the whole name.
        Assert.Equal(["NI", "NIHAO", "NIHAO/", "AB", "ABC", "ABC/"], written);
        // The method must not see the password, nor the Tab key pressed in the secret field, so
        // only one of the two tabs is here.
        Assert.Equal("ni hao /\tab c /", method.Asked);
        Assert.Equal("", Input.Composing);
    }

    [Fact]
    public void A_method_that_hangs_loses_the_keys_until_it_answers()
    {
        method.FramesToAnswer = 100;
        Play("ab");
        // Applies to later replies only. Those to "ab" remain due 100 frames after they were asked
        // for.
        method.FramesToAnswer = 0;
        // The 70 frames are fewer than those 100, so the letters must have arrived as plain text
        // without an answer.
        for (int i = 0; i < 70; i++) Play("");
        Assert.Equal("ab", name.Text);
        // These replies are queued behind the overdue ones, so this too comes as plain text. After
        // 50 more frames the queue is free, and "d " is composed into "D" again.
        Play("c ");
        Assert.Equal("abc ", name.Text);
        for (int i = 0; i < 50; i++) Play("");
        Play("d ");
        Play("");
        Assert.Equal("abc D", name.Text);
    }

    [Fact]
    public void A_click_on_a_button_keeps_the_word_that_is_being_composed()
    {
        string read = "";
        // Reads the text inside the click itself: the unfinished word has to be in the field by
        // then, and must not be written a second time afterwards.
        ok.Events.Click = _ => read = name.Text;
        Play("ni");
        Play("");
        screen.Stage.Host.Tap(ok);
        for (int i = 0; i < 3; i++) Play("");
        Assert.Equal(("ni", "ni", ""), (read, name.Text, Input.Composing));
    }

    [Fact]
    public void A_key_that_was_short_is_held_for_a_frame()
    {
        // Without a selected field the key belongs to the game. Press and release come in the same
        // frame, yet it counts as held until the next.
        Input.Selected = null;
        Play("d");
        Assert.True(Input.Held(Key.D));
        Play("");
        Assert.False(Input.Held(Key.D));
    }

    [Fact]
    public void With_sticky_keys_Ctrl_and_Shift_need_not_be_held()
    {
        Play("\t");
        Play("abc");
        // No event for the Ctrl key itself is sent, only the modifier on the letter. It has to
        // select everything, so that "d" replaces "abc".
        Play("a", SDL_Keymod.SDL_KMOD_LCTRL);
        Play("d");
        Assert.Equal("d", word.Text);
        Play("\t", SDL_Keymod.SDL_KMOD_LSHIFT);
        Assert.True(name.Focused);
    }

    /// <summary>Types all letters within one frame.</summary>
    void Play(string typed, SDL_Keymod with = 0)
    {
        method.Advance();
        keyboard.Begin(focused: true);
        foreach (char letter in typed)
        {
            Take(SDL_EventType.SDL_EVENT_KEY_DOWN, letter, with);
            // As with real typing, the text comes between press and release, and not for control
            // characters or with a modifier.
            if (letter >= ' ' && with == 0) Write(letter);
            Take(SDL_EventType.SDL_EVENT_KEY_UP, letter, with);
        }
        keyboard.End();
        screen.Stage.Host.Step();
    }

    void Take(SDL_EventType type, char letter, SDL_Keymod with)
    {
        var key = new SDL_KeyboardEvent { type = type, mod = with, key = (SDL_Keycode)letter, down = type == SDL_EventType.SDL_EVENT_KEY_DOWN };
        // The order of the arms matters: what is below 'a' and not caught before is taken for a
        // digit from 1 to 9, so '2' becomes SDL_SCANCODE_1 + 1.
        key.scancode = letter switch
        {
            '\t' => SDL_Scancode.SDL_SCANCODE_TAB,
            ' ' => SDL_Scancode.SDL_SCANCODE_SPACE,
            '/' => SDL_Scancode.SDL_SCANCODE_SLASH,
            < 'a' => SDL_Scancode.SDL_SCANCODE_1 + (letter - '1'),
            _ => SDL_Scancode.SDL_SCANCODE_A + (letter - 'a'),
        };
        keyboard.Take(new SDL_Event { key = key });
    }

    unsafe void Write(char letter)
    {
        // A text of one byte with its closing zero, so only ASCII letters work. The memory is
        // valid only until this method returns.
        byte* text = stackalloc byte[] { (byte)letter, 0 };
        keyboard.Take(new SDL_Event { text = new() { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = text } });
    }

    /// <summary>An input method that collects letters, and writes them as capitals after a space.</summary>
    sealed class CapitalMethod : IInputMethod
    {
        readonly Queue<(int Frame, Told Told)> news = new();
        readonly StringBuilder asked = new();
        string composed = "";
        int frame;

        public int FramesToAnswer { get; set; }
        public string Asked => asked.ToString();
        public bool Serves => true;

        public void Advance() => frame++;

        /// <summary>
        /// Gives out one reply at a time, in the order told. A reply at the front that is not yet
        /// due holds back all behind it, even if they are due earlier.
        /// </summary>
        public bool Hear(out Told told)
        {
            told = default;
            if (!news.TryPeek(out var next) || next.Frame > frame) return false;
            told = news.Dequeue().Told;
            return true;
        }

        /// <summary>
        /// Releases are answered but never taken. For "ni " the letters compose "n" and "ni", and
        /// the space writes "NI" and empties the composition. A space with nothing composed, a
        /// digit or a slash is not taken.
        /// </summary>
        public bool Ask(int number, in SDL_KeyboardEvent key)
        {
            char letter = (char)key.key;
            if (!key.down)
            {
                Tell(new(Telling.Answers, Number: number));
                return true;
            }
            asked.Append(letter);
            bool taken = letter >= 'a' || letter == ' ' && composed.Length > 0;
            // Has to come before the next line, which clears the composed letters.
            if (letter == ' ' && taken) Tell(new(Telling.Writes, composed.ToUpperInvariant()));
            if (taken) Tell(new(Telling.Composes, composed = letter == ' ' ? "" : composed + letter));
            Tell(new(Telling.Answers, Number: number, Taken: taken));
            return true;
        }

        public void Enter()
        {
        }

        /// <summary>
        /// Writes the unfinished word as it was typed, not in capitals, before it is dropped.
        /// </summary>
        public void Leave()
        {
            if (composed.Length > 0) Tell(new(Telling.Writes, composed));
            Forget();
        }

        public void Forget()
        {
            composed = "";
            Tell(new(Telling.HasLeft));
        }

        public void Place(in Frame cursor)
        {
        }

        /// <summary>
        /// The due frame is fixed here, so a later change of FramesToAnswer does not move replies
        /// already queued.
        /// </summary>
        void Tell(Told told) => news.Enqueue((frame + FramesToAnswer, told));
    }
}
