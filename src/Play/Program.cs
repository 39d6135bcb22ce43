Console.WriteLine("play: not built yet");
