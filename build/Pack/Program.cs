Console.WriteLine("pack: nothing to do yet");
